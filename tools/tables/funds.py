"""The growth funds: what each level pays to all players, and what it adds for players who own the fund."""


def fund(product, levels, free, paid):
    def reward(money, amount):
        return {'resourceId': money, 'amount': amount}

    return {'gameProductId': product, 'fundingConfig': [
        {'campaignLevel': level, 'freeReward': reward(*free(level)), 'paidReward': reward(*paid)}
        for level in levels]}


def tables():
    campaign = range(5, 101, 5)
    dungeon = (1, *campaign)
    return {'Funding.Model.DataCsv.FundingDataConfig': {
        'fundingCampaignConfig': fund('fund_campaign', campaign, lambda level: ('death_coin', 100 + 5 * level),
                                      ('gem', 100)),
        'fundingRelicConfig': fund('fund_relic', dungeon, lambda level: ('relic', 20), ('relic', 80)),
        'fundingTraitConfig': fund('fund_trait', dungeon, lambda level: ('trait', 5), ('trait', 20))}}

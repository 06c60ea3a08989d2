"""What the hero earns while the player is away: rows for the first levels, then formulas."""
from ids import MONEY

HOUR = 3600
FIRST_LEVEL, FIRST_OF_FORMULAS = 6, 12
LEVELS_PER_STEP = 5


# kind, id, amount, seconds that this amount takes
def rates(death_coins, pets):
    currencies = {'death_coin': (death_coins, 600), 'gem': (1, 2 * HOUR), 'exp_shard': (1, 3 * HOUR),
                  'enhance_stone': (2, HOUR), 'pet_food': (5, HOUR)}
    return [*(('money', MONEY[name], *rate) for name, rate in currencies.items()), ('pet', -1, pets, 8 * HOUR)]


def tables():
    levels = [
        {'levelCampaign': level, 'rewardAfks': [
            {'timeClaim': seconds, 'resourceType': kind, 'resourceId': number, 'quality': amount}
            for kind, number, amount, seconds in rates(round(1 + 0.08 * level, 2), 0)]}
        for level in range(FIRST_LEVEL, FIRST_OF_FORMULAS)]
    formulas = [
        {'id': id, 'resourceType': kind, 'resourceId': number, 'levelIncrease': LEVELS_PER_STEP,
         'valueRewardsAdd': 0.4 if (kind, number) == ('money', MONEY['death_coin']) else 0, 'qualityConfig': amount,
         'timeClaim': seconds}
        for id, (kind, number, amount, seconds) in enumerate(rates(2, 1))]
    return {'AfkReward.AfkRewardConfigData': {
        'timeMaxClaim': 8 * HOUR, 'timeBonusAds': 2 * HOUR, 'timeLimitAds': 2,
        'levelCampaignUseLinear': FIRST_OF_FORMULAS, 'afkRewardConfigs': levels, 'afkRewardLinears': formulas}}

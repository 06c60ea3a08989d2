"""The chains of sales: every third step is sold, the others are free."""

SILVER_KEY, GOLD_KEY, EGG = 10, 11, 22
DAY = 24 * 3600


def reward(money, amount):
    return [{'resourceType': 'money', 'resourceId': money, 'resourceValue': amount}]


def chain(name, free, money, sold):
    steps = []
    for number, amount in enumerate(sold, 1):
        for _ in range(2):
            steps.append({'mileStone': len(steps) + 1, 'type': 'Free', 'rewards': reward(*free)})
        steps.append({'mileStone': len(steps) + 1, 'type': 'Buy', 'productId': f'endless_{name}_{number}',
                      'rewards': reward(money, amount)})
    return {'packType': name, 'bonusValue': 300, 'timeActive': DAY, 'timeCountDown': DAY, 'endlessSales': steps}


def unlock(name, **conditions):
    return {'packType': name, 'unlockConditions': [
        {'conditionType': kind, 'targetId': -1, 'value': value} for kind, value in conditions.items()]}


def tables():
    return {'EndlessSale.EndlessSaleConfigData': {
        'endlessSaleConfig': [chain('gear', (SILVER_KEY, 1), GOLD_KEY, (3, 6, 15, 18)),
                              chain('pet', (EGG, 5), EGG, (60, 130, 350, 400))],
        'endlessUnlockFeatures': [unlock('gear', open_chest=10, open_special_chest=5),
                                  unlock('pet', pet_summon=45, pet_upgrade=8)]}}

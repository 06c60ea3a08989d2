"""The chains of sales: every third step is sold, the others are free."""
from ids import money

DAY = 24 * 3600


def chain(name, free, currency, sold):
    steps = []
    for number, amount in enumerate(sold, 1):
        for _ in range(2):
            steps.append({'mileStone': len(steps) + 1, 'type': 'Free', 'rewards': money(**free)})
        steps.append({'mileStone': len(steps) + 1, 'type': 'Buy', 'productId': f'endless_{name}_{number}',
                      'rewards': money(**{currency: amount})})
    return {'packType': name, 'bonusValue': 300, 'timeActive': DAY, 'timeCountDown': DAY, 'endlessSales': steps}


def unlock(name, **conditions):
    return {'packType': name, 'unlockConditions': [
        {'conditionType': kind, 'targetId': -1, 'value': value} for kind, value in conditions.items()]}


def tables():
    return {'EndlessSale.EndlessSaleConfigData': {
        'endlessSaleConfig': [chain('gear', {'silver_key': 1}, 'gold_key', (3, 6, 15, 18)),
                              chain('pet', {'egg': 5}, 'egg', (60, 130, 350, 400))],
        'endlessUnlockFeatures': [unlock('gear', open_chest=10, open_special_chest=5),
                                  unlock('pet', pet_summon=45, pet_upgrade=8)]}}

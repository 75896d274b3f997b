using Jorvat.Game.Data;
using Jorvat.Game.Hangar;

namespace Jorvat.Spares.Data;

/// <summary>What other editions ask of this topic's types, and this one never does.</summary>
public static class DataMembers
{
    extension(UserVehicle vehicle)
    {
        public void EndCamouflageTrialWith(Pattern? pattern) => vehicle.TryOnCamouflage(pattern);

        public void EndDecalTrialWith(Decal? decal) => vehicle.TryOnDecal(decal);
    }

    extension(ConsumableInfo)
    {
        public static bool IsVip(int consumableId) =>
            GameData.consumableInfos.GetValueOrDefault(consumableId) is { isVip: true };
    }
}

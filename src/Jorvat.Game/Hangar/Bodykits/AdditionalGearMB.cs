using Jorvat.Game.Data;

namespace Jorvat.Game.Hangar;

/// <summary>A place on a vehicle that carries a holiday object around the New Year.</summary>
public sealed class AdditionalGearMB : Component
{
    public required GameData.AdditinalGear item;

    protected override void OnCreated()
    {
        if (GameData.isNewYear)
            GameData.AdditinalGearItems.GetValueOrDefault(item)?.Instantiate(SceneObject);
    }
}

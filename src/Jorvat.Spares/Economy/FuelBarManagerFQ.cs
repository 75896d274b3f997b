/*
 * Builds a row of fuel cans when created and later swaps their pictures to show filled, empty and
 * disabled ones. OnCreated takes the position, size and anchor from the one existing can and fills
 * the list; UpdateFuelCans then judges each can by its place in that list.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Economy;

namespace Jorvat.Spares.Economy;

/// <summary>A fuel bar in which every can is a sprite of its own, laid out from the one empty can.</summary>
public sealed class FuelBarManagerFQ : FuelBarManager
{
    public float spaceBetweenCans;
    public string emptyCanSpriteName = "fuel_empty";
    public string filledCanSpriteName = "fuel_filled";
    public string disabledCanSpriteName = "fuel_disabled";

    readonly List<Sprite> fuelBars = [];

    /// <summary>
    /// A new list with the last cans of the row. The slice throws while the list is shorter than
    /// that amount, as it is before OnCreated has run.
    /// </summary>
    public List<Sprite> ExtraFuelBars => fuelBars[^GameData.EXTRA_FUEL_CAN_AMOUNT..];

    public override List<Sprite> GetFuelBonusBars() => ExtraFuelBars;

    public override void UpdateFuelCans()
    {
        // The disabled case is tested first, so a can past the standard amount stays disabled
        // without extra cans, even if the filled amount reaches it.
        for (var i = 0; i < fuelBars.Count; i++)
            fuelBars[i].SpriteName =
                i >= GameData.STANDART_FUEL_CAN_AMOUNT && !ProfileInfo.HasExtraCans ? disabledCanSpriteName
                : i < FilledCanAmount ? filledCanSpriteName
                : emptyCanSpriteName;
    }

    protected override void OnCreated()
    {
        var first = emptyFuelCan.SceneObject;
        fuelBars.Add(emptyFuelCan);
        // Index 0 is the existing can, so copies start at 1. With a width of 30 and a space of 5,
        // can 2 stands 70 to the right of the first.
        for (var i = 1; i < GameData.MAX_GAME_FUEL_AMOUNT; i++)
        {
            var can = first.Parent!.AddChild(
                $"Can_{i:00}",
                first.LocalPosition + Vectors.Right * i * (fuelCanWidth + spaceBetweenCans)
            );
            fuelBars.Add(
                can.Add(
                    new Sprite
                    {
                        SpriteName = emptyCanSpriteName,
                        Size = emptyFuelCan.Size,
                        Anchor = emptyFuelCan.Anchor,
                    }
                )
            );
        }
        // Runs last, so that the base finds the row complete.
        base.OnCreated();
    }
}

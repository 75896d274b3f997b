/*
 * Builds the labels that show prices, each with a renderer component that holds the pieces it has
 * to update.
 */
using Jorvat.Game.Economy;

namespace Jorvat.Scenes.Ui;

public static partial class Kit
{
    /// <summary>A coin and an amount.</summary>
    public static PriceRenderer Price(TextStyle? style = null) =>
        Amount("silver", out var coin, out var amount, style)
            .SceneObject.Add(new PriceRenderer { sprCoins = coin, amount = amount });

    /// <summary>The amount before a sale, struck out.</summary>
    public static OldPriceRenderer OldPrice()
    {
        // Docking makes the line float over the row, so it takes no room beside the amount and
        // stays centred on it. Its length is fixed at 60, whatever the amount.
        var line = Fill(Theme.Red, 60, 2).Turned(8).Dock(Anchor.MiddleCenter);
        var holder = Row(Text("Amount", "0", Theme.Strong with { Color = Theme.Soft }).As(out var amount), line)
            .Named("OldPrice")
            .Pad(20, 0)
            .SceneObject;
        return holder.Add(
            new OldPriceRenderer
            {
                oldPriceAmount = amount,
                sprRedLine = line,
                wrapper = holder,
            }
        );
    }
}

/*
 * Writes the VIP gains in experience and silver as percentages, once on creation and again when
 * the language changes.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Economy;

/// <summary>Says how much more experience and silver a VIP player earns.</summary>
public sealed class BigWindow : Component
{
    public required Label lblExpRate;
    public required Label lblSilverRate;

    /// <summary>
    /// A multiplier of 1.5 gives (1.5 - 1) * 100 = 50, and 1 gives 0. Rounding removes the small
    /// remainders of float arithmetic.
    /// </summary>
    public static float RecalcPercent(float multiplier) => MathF.Round((multiplier - 1) * 100);

    protected override void OnCreated()
    {
        this.Listen(EventId.OnLanguageChange, OnChangeText);
        OnChangeText();
    }

    void OnChangeText()
    {
        lblExpRate.Text = Localizer.GetText("lblFeaturesVip1", RecalcPercent(GameData.VipExpRate));
        lblSilverRate.Text = Localizer.GetText("lblFeaturesVip2", RecalcPercent(GameData.VipSilverRate));
    }
}

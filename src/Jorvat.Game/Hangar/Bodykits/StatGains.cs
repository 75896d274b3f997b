using Jorvat.Game.Ui;

namespace Jorvat.Game.Hangar;

/// <summary>Puts gains into words.</summary>
public static class StatGains
{
    /// <summary>One line, such as "+5% damage", for each gain that players are told about.</summary>
    public static string[] BonusLines(this IStatGainer gainer)
    {
        (float Gain, string Key)[] gains =
        [
            (gainer.Damage, "ForDamageGain"),
            (gainer.RocketDamage, "ForDamageGain"),
            (gainer.Armor, "ForArmorGain"),
            (gainer.Speed, "ForSpeedGain"),
            (gainer.ROF, "ForROFGain"),
        ];
        return
        [
            .. gains
                .Where(line => line.Gain > 0)
                .Select(line => $"+{Maths.RoundToInt(line.Gain * 100)}% {Localizer.GetText(line.Key)}"),
        ];
    }
}

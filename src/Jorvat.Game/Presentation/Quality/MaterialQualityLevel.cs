namespace Jorvat.Game.Presentation;

/// <summary>The variants of a material: plain, with "_max" after its name, and with "_Umax".</summary>
public enum MaterialQualityLevel
{
    mobile_default,
    mobile_max,
    pc_max,
}

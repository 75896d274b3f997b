using Jorvat.Game.Tools;

namespace Jorvat.Game.Bots;

/// <summary>A span of values to draw from.</summary>
public readonly record struct ParamsRange(float Min, float Max)
{
    public float RandWithinRange => (float)MiscTools.NextRandomDouble(Min, Max);
}

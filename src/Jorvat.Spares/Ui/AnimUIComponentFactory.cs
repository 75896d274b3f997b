/*
 * Maps a mode's name to a fresh motion, or an unknown name to null; AnimUIController calls Init on
 * the result before playing it.
 */
namespace Jorvat.Spares.Ui;

/// <summary>Makes the motion that a step's mode names.</summary>
public static class AnimUIComponentFactory
{
    public static IAnimation? CreateComponent(string? name) =>
        name switch
        {
            "Blink" => new Blink(),
            "Rotator" => new Rotator(),
            "Bounce" => new Bounce(),
            "Shake" => new Shake(),
            "Scaling" => new Scaling(),
            _ => null,
        };
}

/*
 * Assembles the joystick as one group of two corner markers and a hidden track; the component goes
 * on last, since it holds references to these parts.
 */
using Jorvat.Game.Controls;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Controls;

/// <summary>The track that appears under a finger which turns the turret.</summary>
public static class TurretJoystick
{
    public static FloatSpeedXYJoystick Build()
    {
        var track = Kit.Sprite("plate").Tinted(Theme.Night with { A = 0.35f });
        var knob = Kit.Sprite("circle", 72, 72).Tinted(Theme.Ink with { A = 0.8f });
        // The plate and the knob share one hidden group, whose DrawGroup goes to oneAxis below, so
        // that both can be handled together.
        var visuals = Kit.Group("Track", track, knob).Hidden();
        var (upLeft, downRight) = (Kit.Anchored(Anchor.UpperLeft), Kit.Anchored(Anchor.LowerRight));
        return Kit.Group("TurretJoystick", upLeft, downRight, visuals)
            .Add(
                new FloatSpeedXYJoystick
                {
                    upLeft = upLeft.SceneObject,
                    downRight = downRight.SceneObject,
                    oneAxis = visuals.Add<DrawGroup>(),
                    backCircleOneAxis = track,
                    frontButtonOneAxis = knob,
                }
            );
    }
}

/*
 * Shapes the raw sum of an action's pushes into its axis value, with two settings that can be
 * stored as XML and read back.
 */
using System.Xml.Linq;

namespace Jorvat.Engine.Input;

/// <summary>How the axes of a group of actions respond.</summary>
public sealed class InputBehavior(int id)
{
    const string RootName = "InputBehavior";

    public int Id => id;
    public float DeadZone { get; set; }
    public float Sensitivity { get; set; } = 1;

    public string ToXml() =>
        new XElement(
            RootName,
            new XAttribute("deadZone", DeadZone),
            new XAttribute("sensitivity", Sensitivity)
        ).ToString();

    /// <summary>A damaged text changes nothing.</summary>
    public bool ImportXml(string text) =>
        StoredXml.TryRead(
            text,
            RootName,
            root =>
            {
                var (deadZone, sensitivity) = ((float)root.Required("deadZone"), (float)root.Required("sensitivity"));
                // NaN fails these range patterns too. Both values are checked before either is
                // assigned, so a bad one cannot leave a half-applied import.
                if (deadZone is not (>= 0 and < 1) || sensitivity is not (> 0 and < float.MaxValue))
                    throw new FormatException("Its values are out of range.");
                (DeadZone, Sensitivity) = (deadZone, sensitivity);
            }
        );

    /// <summary>
    /// With a dead zone of 0.2 and a sensitivity of 2, 0.2 gives 0, 0.3 gives 0.6 and 0.7 is
    /// clamped to 1.
    /// </summary>
    internal float Shape(float value) => MathF.Abs(value) <= DeadZone ? 0 : Math.Clamp(value * Sensitivity, -1, 1);
}

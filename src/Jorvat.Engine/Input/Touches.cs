using Jorvat.Engine.Hosting;

namespace Jorvat.Engine.Input;

/// <summary>The fingers on the screen. The left mouse button is finger 0.</summary>
public static class Touches
{
    static readonly List<Touch> Fingers = [];

    /// <summary>A lifted finger is still listed in the frame of its lifting.</summary>
    public static ListView<Touch> All => new(Fingers);
    public static int Count => Fingers.Count;

    public static Touch? Of(int finger) => IndexOf(finger) is >= 0 and int index ? Fingers[index] : null;

    internal static void BeginFrame()
    {
        Fingers.RemoveAll(static touch => touch.IsOver);
        for (var i = 0; i < Fingers.Count; i++)
            Fingers[i] = Fingers[i] with { Movement = default, Phase = TouchPhase.Stationary };
    }

    /// <summary>False if the change must wait, because the finger came or went in this frame.</summary>
    internal static bool TrySet(int finger, Vector2 position, bool down)
    {
        var index = IndexOf(finger);
        if (index < 0)
        {
            if (down)
                Fingers.Add(new(finger, position, default, TouchPhase.Began));
            return true;
        }
        var touch = Fingers[index];
        if (touch.Phase == TouchPhase.Began || touch.IsOver)
            return false;
        var movement = touch.Movement + position - touch.Position;
        var phase =
            !down ? TouchPhase.Ended
            : movement == default ? TouchPhase.Stationary
            : TouchPhase.Moved;
        Fingers[index] = new(finger, position, movement, phase);
        return true;
    }

    static int IndexOf(int finger)
    {
        for (var i = 0; i < Fingers.Count; i++)
            if (Fingers[i].Finger == finger)
                return i;
        return -1;
    }
}

using Jorvat.Engine.Hosting;
using Jorvat.Engine.Input;
using SDL;

namespace Jorvat.Desktop.Windowing;

/// <summary>Reports the fingers on a touch screen to the <see cref="InputQueue"/>. The first one works the mouse.</summary>
public sealed class FingerReader
{
    /// <summary>The fingers by their numbers; null where one has been lifted.</summary>
    readonly List<SDL_FingerID?> fingers = [];

    public void Hear(in SDL_TouchFingerEvent touch)
    {
        var finger = fingers.IndexOf(touch.fingerID);
        if (finger < 0)
            finger = Number(touch.fingerID);
        var place = new Vector2(touch.x, 1 - touch.y) * Screen.Size;
        var isDown = touch.type is SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_MOTION;
        if (!isDown)
            fingers[finger] = null;

        if (finger > 0)
            InputQueue.SetFinger(finger, place, isDown);
        else
        {
            InputQueue.MoveMouse(place);
            InputQueue.SetButton(MouseButton.Left, isDown);
        }
    }

    /// <summary>The smallest number that is free.</summary>
    int Number(SDL_FingerID id)
    {
        var free = fingers.IndexOf(null);
        if (free < 0)
        {
            free = fingers.Count;
            fingers.Add(null);
        }
        fingers[free] = id;
        return free;
    }
}

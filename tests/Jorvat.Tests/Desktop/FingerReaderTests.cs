/*
 * Feeds made-up SDL finger events to a FingerReader and compares what Touches and Mouse then
 * report. Seen runs one frame first, and each group of events is read as the changes of that
 * frame.
 */
using Jorvat.Desktop.Windowing;
using SDL;
using static SDL.SDL_EventType;

namespace Jorvat.Tests.Desktop;

public sealed class FingerReaderTests
{
    [Fact]
    public void Each_finger_keeps_its_number_and_the_first_works_the_mouse() =>
        Isolated.Run(() =>
        {
            FingerReader reader = new();
            Screen.Resize(400, 200, fullScreen: false);
            Touch(SDL_EVENT_FINGER_DOWN, 70, 0.5f, 0.5f);
            // SDL counts from 0 to 1 with y downwards, the game in pixels with y upwards: (0.25,
            // 0) on 400 by 200 becomes (100, 200).
            Touch(SDL_EVENT_FINGER_DOWN, 90, 0.25f, 0);
            Assert.Equal(["0 <200, 100> Began", "1 <100, 200> Began"], Seen());
            Assert.Equal((new(200, 100), true), (Mouse.Position, Mouse.IsHeld(MouseButton.Left)));

            Touch(SDL_EVENT_FINGER_UP, 70, 0.5f, 0.5f);
            Touch(SDL_EVENT_FINGER_MOTION, 90, 0.5f, 0);
            Assert.Equal(["0 <200, 100> Ended", "1 <200, 200> Moved"], Seen());

            // Finger 70 has given up number 0, so the newcomer gets it, while 90 keeps 1 to its
            // end. A cancelled touch is reported as ended.
            Touch(SDL_EVENT_FINGER_DOWN, 80, 0.75f, 1);
            Touch(SDL_EVENT_FINGER_CANCELED, 90, 0.5f, 0);
            Assert.Equal(["1 <200, 200> Ended", "0 <300, 0> Began"], Seen());

            void Touch(SDL_EventType kind, ulong finger, float x, float y) =>
                reader.Hear(
                    new()
                    {
                        type = kind,
                        fingerID = (SDL_FingerID)finger,
                        x = x,
                        y = y,
                    }
                );
        });

    static string[] Seen()
    {
        Isolated.Tick();
        return [.. Touches.All.Select(touch => $"{touch.Finger} {touch.Position} {touch.Phase}")];
    }
}

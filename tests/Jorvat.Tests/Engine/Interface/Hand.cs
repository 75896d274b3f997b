using Jorvat.Scenes.Ui;

namespace Jorvat.Tests.Engine;

/// <summary>Works mouse and keyboard. Places are interface units from the middle of the screen.</summary>
static class Hand
{
    public static T Show<T>(T piece)
        where T : SceneEntity
    {
        Kit.Root("Camera", piece).SceneObject.Spawn();
        Isolated.Tick();
        return piece;
    }

    public static Vector2 Pixel(float x, float y) => Screen.Size / 2 + new Vector2(x, y) * UiCamera.PixelsPerUnit;

    /// <summary>Steps parted by spaces: "x,y" moves, "down" and "up" work the button, "wheel" turns one notch towards the player.</summary>
    public static void Do(string steps)
    {
        foreach (var step in steps.Split(' '))
        {
            if (step.Split(',') is [var x, var y])
                InputQueue.MoveMouse(Pixel(int.Parse(x), int.Parse(y)));
            else if (step == "wheel")
                InputQueue.TurnWheel(-1);
            else
                InputQueue.SetButton(MouseButton.Left, step == "down");
            Isolated.Tick();
        }
    }

    /// <summary>Steps parted by spaces: keys such as "LeftControl+A", or a quoted text to type.</summary>
    public static void Keys(string steps)
    {
        foreach (var step in steps.Split(' '))
        {
            if (step[0] == '\'')
                InputQueue.Type(step.Trim('\''));
            else
                foreach (var down in new[] { true, false })
                foreach (var key in step.Split('+'))
                    InputQueue.SetKey(Enum.Parse<Key>(key), down);
            Isolated.Tick(2);
        }
    }
}

using Jorvat.Playtest;

namespace Jorvat.Tests.Hud;

/// <summary>What a client's screen shows.</summary>
static class Sight
{
    public static bool Sees(this GameClient player, string name) => player.Get(() => ScreenReport.IsShown(name));

    public static bool CanPress(this GameClient player, string name) =>
        player.Get(() => ScreenReport.Pressables().Any(item => item.SceneObject.Name == name));

    /// <summary>The texts in view at or below the objects of that name, joined by bars.</summary>
    public static string Reads(this GameClient player, string name) =>
        player.Get(() =>
            string.Join(
                "|",
                ScreenReport
                    .Named(name)
                    .Where(node => node.IsActiveInHierarchy)
                    .SelectMany(node => node.GetAllBelow<Label>())
                    .Select(label => label.PlainText)
            )
        );
}

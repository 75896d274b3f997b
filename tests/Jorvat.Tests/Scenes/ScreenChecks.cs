/*
 * Turns what a client has on screen into a list of fault strings, which is empty when nothing was
 * found. The outer methods drive the client: they resize it or open pages, tabs and shop views,
 * wait a moment and then collect Faults inside it. Faults walks the widgets in view and asks
 * FaultOf for the first thing wrong with each; for a label that depends on its font, the screen,
 * its masks and the frame around it. OnEveryPage takes the check as an argument, so the caller
 * decides how each page is measured.
 */
using System.Reflection;
using Jorvat.Game.Controls;
using Jorvat.Game.Hangar;
using Jorvat.Game.Hud;
using Jorvat.Game.Ui;
using Jorvat.Playtest;

namespace Jorvat.Tests.Scenes;

/// <summary>Finds texts that do not fit, pictures that are missing and buttons that do nothing, in what is on screen.</summary>
static class ScreenChecks
{
    /// <summary>
    /// Added to a frame before a label is tested against it, so that a text which merely touches
    /// the edge does not fail through rounding.
    /// </summary>
    const float SlackPixels = 1.5f;

    /// <summary>
    /// The shapes run from 4:3 through 16:9 to 64:27. A client keeps the last size after
    /// AtEverySize, so whatever is measured next without resizing is seen at 1280 by 720.
    /// </summary>
    static readonly (int Width, int Height)[] Sizes = [(1024, 768), (2560, 1080), (1920, 1080), (1280, 720)];
    /// <summary>
    /// Beginnings of sprite names that count as a frame: "panel_dark" would match, "icon_plus" does
    /// not.
    /// </summary>
    static readonly string[] FramePictures = ["panel", "window", "slot", "button", "plate", "well"];
    /// <summary>
    /// Names of non-public fields of UiItem, read by reflection in DoesSomething. If an event is
    /// renamed there, its entry here must follow, or GetField returns null and the check throws.
    /// </summary>
    static readonly string[] PressEvents = ["Clicked", "Down", "Released", "ItemClicked"];

    public static List<string> AtEverySize(GameClient client)
    {
        List<string> faults = [];
        foreach (var (width, height) in Sizes)
        {
            client.Do(() => Screen.Resize(width, height, false));
            faults.AddRange(AtThisSize(client));
        }
        return faults;
    }

    /// <summary>
    /// The pause lets the layout follow a new size or page before it is measured.
    /// </summary>
    public static List<string> AtThisSize(GameClient client) =>
        [.. client.Play("wait 0.1").Get(() => Faults().ToArray())];

    /// <summary>Opens each page of the hangar, and each tab on it.</summary>
    public static List<string> OnEveryPage(GameClient client, Func<GameClient, List<string>> check)
    {
        List<string> faults = [];
        foreach (var page in client.Get(() => GUIPager.Instance!.pages.Select(page => page.name).ToArray()))
        {
            client.Do(() => GUIPager.SetActivePage(page));
            faults.AddRange(check(client));
            // Tabs reports what can be pressed now, so it has to be asked after the page was
            // opened.
            foreach (var tab in client.Get(Tabs))
                faults.AddRange(check(client.Play($"click {tab}")));
        }
        return faults;
    }

    public static List<string> InEveryShopView(GameClient client)
    {
        List<string> faults = [];
        foreach (
            var shop in (string[])[VehicleShop.PageName, ModuleShop.PageName, PatternShop.PageName, DecalShop.PageName]
        )
        {
            client.Do(() => GUIPager.SetActivePage(shop));
            var count = client.Get(() => ShopViews.Of(shop).Length);
            // Guards against a nearly empty list of views, with which the loop below would pass
            // without having checked much.
            Assert.True(count >= 5, shop);
            foreach (var view in Enumerable.Range(0, count))
            {
                client.Do(() => ShopViews.Of(shop)[view]());
                faults.AddRange(client.Play("wait 0.03").Get(() => Faults().ToArray()));
            }
        }
        return faults;
    }

    /// <summary>By convention the names of tabs begin with "tab".</summary>
    public static string[] Tabs() =>
        [.. ScreenReport.Pressables().Select(item => item.SceneObject.Name).Where(name => name.StartsWith("tab"))];

    public static IEnumerable<string> Faults() =>
        UiTree
            .InView<Widget>()
            .Select(widget => FaultOf(widget) is { } fault ? $"{widget.SceneObject.Path} {fault}" : null)
            .OfType<string>();

    /// <summary>
    /// The first arm that fits decides, so a widget yields one fault at most. The inner call goes
    /// to the overload for Label and is no recursion. Empty labels and sprites without a picture
    /// name are passed over.
    /// </summary>
    static string? FaultOf(Widget widget) =>
        widget switch
        {
            Label { Text: not "" } label when FaultOf(label) is { } fault => $"{fault}: \"{label.PlainText}\"",
            Sprite { Texture: null, SpriteName: not "" } sprite when !sprite.HasSprite(sprite.SpriteName) =>
                $"has no picture '{sprite.SpriteName}'",
            UiItem { IsBackdrop: false } item when !DoesSomething(item) && !IsPolled(item) => "has no handler",
            _ => null,
        };

    static string? FaultOf(Label label)
    {
        // Control characters such as line breaks need no glyph.
        if (!label.PlainText.All(character => char.IsControl(character) || label.Font.Has(character)))
            return "has a character that no font has";
        // What players wrote may be shortened.
        if (label is { IsShortened: true, InlineStyling: true })
            return "is shortened";
        if (!MayLeaveScreen(label.SceneObject) && !Holds(new(0, 0, Screen.Width, Screen.Height), label))
            return "leaves the screen";
        return FrameAround(label.SceneObject.Parent) is { } frame && !Holds(frame.ScreenRect, label)
            ? "leaves its frame"
            : null;
    }

    /// <summary>What a mask cuts off is not seen outside it, and a plate goes wherever its vehicle does.</summary>
    static bool MayLeaveScreen(SceneObject label) =>
        label.GetAbove<ClipMask>() is not null || label.GetAbove<TankIndicator>() is not null;

    /// <summary>
    /// Two opposite corners are enough, because the sides of both rectangles run along the axes.
    /// </summary>
    static bool Holds(Rect frame, Label label) =>
        frame.Grown(SlackPixels) is var room
        && room.Contains(label.ScreenRect.Min)
        && room.Contains(label.ScreenRect.Max);

    /// <summary>
    /// Climbs towards the root and returns the nearest sprite with a frame's name. A text on an
    /// icon inside a panel is thus held to the panel. A mask ends the climb, even on an object that
    /// is itself a frame, because what leaves a mask is cut off.
    /// </summary>
    static Sprite? FrameAround(SceneObject? node) =>
        node is null || node.Get<ClipMask>() is not null ? null
        : node.Get<Sprite>() is { } sprite && FramePictures.Any(sprite.SpriteName.StartsWith) ? sprite
        : FrameAround(node.Parent);

    /// <summary>The battle's on-screen controls read their items every frame.</summary>
    static bool IsPolled(UiItem item) => item.SceneObject.GetAbove<IMaintenanceControl>() is not null;

    /// <summary>Reporting a click by name counts only while somebody listens to that name.</summary>
    static bool DoesSomething(UiItem item) =>
        PressEvents
            .Select(name =>
                (Delegate?)typeof(UiItem).GetField(name, BindingFlags.Instance | BindingFlags.NonPublic)!.GetValue(item)
            )
            .SelectMany(handlers => handlers?.GetInvocationList() ?? [])
            .Any(handler =>
                handler.Method.DeclaringType != typeof(GUIController)
                || GUIController.HasListener(item.SceneObject.Name)
            );
}

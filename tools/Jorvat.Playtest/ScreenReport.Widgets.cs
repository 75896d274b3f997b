using Jorvat.Engine.Interface;
using Jorvat.Engine.Scenes;

namespace Jorvat.Playtest;

public static partial class ScreenReport
{
    /// <summary>The buttons that a press can reach and the texts in view, from back to front.</summary>
    public static string Widgets()
    {
        var texts = UiTree.InView<Label>().Where(label => label.Alpha > 0 && label.PlainText != "");
        return $"Pressable: {string.Join(", ", Pressables().Select(item => item.SceneObject.Name))}\n"
            + $"Texts: {string.Join(", ", texts.Select(label => $"{label.SceneObject.Name} \"{label.PlainText.Replace("\n", "\\n")}\""))}";
    }

    public static List<UiItem> Pressables() =>
        UiTree.InView<UiItem>().FindAll(item => !item.IsBackdrop && UiTree.ItemAt(MiddleOf(item.SceneObject)) == item);

    /// <summary>The active objects of a name; "A/B" is a B anywhere below an A.</summary>
    public static List<SceneObject> Named(string name) =>
        [
            .. name.Split('/')
                .Aggregate(
                    Stage.Roots.Where(root => root.IsActive),
                    (places, part) =>
                        places
                            .SelectMany(place => place.Tree(includeInactive: false))
                            .Where(node => node.Name == part || node.Name == part + "(Clone)")
                ),
        ];

    /// <summary>Something on or below an object of that name is in view.</summary>
    public static bool IsShown(string name) =>
        Named(name) is [_, ..] found
        && UiTree.InView<Widget>().Exists(widget => found.Exists(widget.SceneObject.IsWithin));

    public static Vector2 MiddleOf(SceneObject target) =>
        (ItemOf(target) ?? target.GetBelow<Widget>())?.ScreenRect.Center ?? -Vector2.One;

    /// <summary>Why a press on its middle would not reach an object, or null if it would.</summary>
    public static string? ObstacleTo(SceneObject target)
    {
        var item = ItemOf(target);
        var middle = MiddleOf(target);
        return item is null ? "not pressable"
            : !item.Enabled ? "disabled"
            : !UiTree.Collect().ToArray().Any(shown => shown.Widget == item && shown.Contains(middle))
                ? "off screen or scrolled out of view"
            : UiTree.ItemAt(middle)!.SceneObject is var top && !top.IsWithin(item.SceneObject)
                ? $"covered by '{top.Path}'"
            : null;
    }

    static UiItem? ItemOf(SceneObject target) =>
        target.GetBelow<UiItem>() ?? (target.GetAbove<UiItem>() is { IsBackdrop: false } above ? above : null);
}

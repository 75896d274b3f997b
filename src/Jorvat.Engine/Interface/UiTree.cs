using System.Runtime.InteropServices;
using Jorvat.Engine.Hosting;
using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Interface;

/// <summary>Finds what is on screen, in the one order that drawing and pressing share: layer, order, then place in the tree.</summary>
public static class UiTree
{
    static readonly List<ShownWidget> Found = [];
    static readonly List<ShownWidget> Sorted = [];
    static readonly List<long> Keys = [];

    /// <summary>All enabled widgets of active objects, from back to front. Valid until the next call.</summary>
    public static ReadOnlySpan<ShownWidget> Collect()
    {
        const int IndexBits = 24,
            OrderBits = 32;
        Found.Clear();
        ShownWidget screen = new(
            null!,
            UiCamera.ToScreenOf(UiCamera.Current),
            new(0, 0, Screen.Width, Screen.Height),
            Vector4.One,
            default,
            DrawLayer.Page,
            0
        );
        for (var i = 0; i < Stage.Roots.Count; i++)
            Visit(Stage.Roots[i], screen);

        Keys.Clear();
        for (var i = 0; i < Found.Count; i++)
            Keys.Add(((((long)Found[i].Layer << OrderBits) + Found[i].Order) << IndexBits) + i);
        Keys.Sort();
        Sorted.Clear();
        foreach (var key in Keys)
            Sorted.Add(Found[(int)(key & ((1 << IndexBits) - 1))]);
        return CollectionsMarshal.AsSpan(Sorted);
    }

    /// <summary>The item that a press on that pixel reaches.</summary>
    public static UiItem? ItemAt(Vector2 point)
    {
        var shown = Collect();
        for (var i = shown.Length - 1; i >= 0; i--)
            if (shown[i].Widget is UiItem item && shown[i].Contains(point))
                return item;
        return null;
    }

    /// <summary>The widgets of a kind that are at least partly in view, from back to front.</summary>
    public static List<T> InView<T>()
        where T : Widget =>
        [
            .. Collect()
                .ToArray()
                .Where(shown => shown.IsInView && shown.Tint.W > 0)
                .Select(shown => shown.Widget)
                .OfType<T>(),
        ];

    /// <param name="inherited">Its matrix leads from world space to the screen.</param>
    static void Visit(SceneObject target, ShownWidget inherited)
    {
        if (!target.MayHoldWidgets || !target.IsActive)
            return;
        var components = target.Components;
        for (var i = 0; i < components.Count; i++)
            switch (components[i])
            {
                case UiCamera { Enabled: false }:
                    return;
                case UiCamera camera:
                    inherited.ToScreen = UiCamera.ToScreenOf(camera);
                    break;
                case DrawGroup { Enabled: true } group:
                    group.Apply(ref inherited);
                    break;
            }

        var clip = inherited.Clip;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not Widget { Enabled: true } widget)
                continue;
            var toScreen = target.FlatToWorld() * inherited.ToScreen;
            Found.Add(
                inherited with
                {
                    Widget = widget,
                    ToScreen = toScreen,
                    Order = inherited.Order + ((widget as Visual)?.Order ?? 0),
                }
            );
            if (widget is ClipMask)
                clip = clip.Intersection(Boxes.Enclose(widget.LocalRect, toScreen));
        }

        inherited.Clip = clip;
        for (var i = 0; i < target.Children.Count; i++)
            Visit(target.Children[i], inherited);
    }
}

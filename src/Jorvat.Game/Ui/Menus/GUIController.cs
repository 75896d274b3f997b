/*
 * Routes the clicks of buttons to handlers, and offers helpers for scrolling an area and for
 * finding scene objects. The handlers sit in one static table keyed by the scene object's name:
 * ListenButtonClick adds to it, ButtonClick looks up the clicked item's name and calls what it
 * finds, and the table is emptied when the instance in use is destroyed.
 */
namespace Jorvat.Game.Ui;

/// <summary>Passes the clicks of the hangar's buttons to the handlers that listen under the buttons' names.</summary>
public sealed class GUIController : Component
{
    public const float NoScrollTarget = -1;

    /// <summary>Added to a scroll target, it makes the area jump there.</summary>
    public const float JumpMark = 2;

    static readonly Dictionary<string, Action<string>?> buttonClicks = new(10);

    public static GUIController? Instance => Sole<GUIController>.Instance;
    public static float halfScreenWidth => UiCamera.NativeSize.X / 2;

    public static void ListenButtonClick(string name, Action<string> handler) =>
        buttonClicks[name] = buttonClicks.GetValueOrDefault(name) + handler;

    public static void RemoveButtonClickListener(string name, Action<string> handler)
    {
        // Taking away the last handler leaves the key with a null value, which is why HasListener
        // tests the value and not the key.
        if (buttonClicks.TryGetValue(name, out var handlers))
            buttonClicks[name] = handlers - handler;
    }

    public static bool HasListener(string name) => buttonClicks.GetValueOrDefault(name) is not null;

    public static void ButtonClick(UiItem item) =>
        buttonClicks.GetValueOrDefault(item.SceneObject.Name)?.Invoke(item.SceneObject.Name);

    /// <summary>Moves the area towards the target. Call it every frame with the target that it returned last.</summary>
    public static float ScrollPanel(ScrollArea panel, float scrollValue)
    {
        if (scrollValue < 0)
            return scrollValue;
        // A plain target must stay below 2. A target of 2.7 sets the area to about 0.7 at once,
        // where a target of 0.7 glides there.
        if (scrollValue >= JumpMark)
            panel.Value = scrollValue -= JumpMark;
        else
            GlideTo(panel, scrollValue);
        return MathF.Abs(panel.Value - scrollValue) < 0.01f ? NoScrollTarget : scrollValue;
    }

    public static T? CheckReferentObject<T>(SceneObject parent, string path, T? field, bool verbose = true)
        where T : Component
    {
        if (field != null || Find(parent, path, verbose) is not { } found)
            return field;
        // A missing component is logged even when verbose is false, which silences only a missing
        // path.
        if (!found.TryGet(out field))
            DT.LogError("Cannot find component \"{0}\" in \"{1}\"!", typeof(T).Name, path);
        return field;
    }

    protected override void OnCreated()
    {
        if (Instance != null)
            Destroy();
        else
            Sole<GUIController>.Instance = this;
    }

    protected override void OnDestroyed()
    {
        // A surplus instance that destroys itself in OnCreated must not wipe the handlers of the
        // one in use.
        if (ReferenceEquals(Instance, this))
            buttonClicks.Clear();
    }

    static void GlideTo(ScrollArea panel, float target) =>
        Tween.To(() => panel.Value, value => panel.Value = value, target, 0.3f).OwnedBy(panel.SceneObject);

    internal static SceneObject? Find(SceneObject parent, string path, bool verbose)
    {
        var found = parent.Child(path);
        if (found is null && verbose)
            DT.LogError("\"{0}\" not found!", path);
        return found;
    }
}

/*
 * Static calls reach the sole instance, which looks names up in dictionaries that OnStarted fills
 * from the two lists. Without an instance they do nothing.
 */
namespace Jorvat.Spares.Ui;

/// <summary>Finds hangar buttons and fields by name, to disable them or to let them show through a dark overlay.</summary>
public sealed class PanelBtnsSwitcher : Component
{
    public List<UIButton> hangarBtnsList = [];
    public List<UIField> hangarFieldsList = [];

    Dictionary<string, UIButton> buttons = [];
    Dictionary<string, UIField> fields = [];

    public static PanelBtnsSwitcher? Instance => Sole<PanelBtnsSwitcher>.Instance;

    public static void SetActiveBtn(string name, bool on)
    {
        // The indexer throws for a name that is not in the dictionary, and so for any name before
        // OnStarted.
        if (Instance?.buttons[name] is { } button)
            button.uiItem.Enabled = button.depthMask.IsActive = on;
    }

    public static void SetFieldVisibleThruBlackLayer(string name, bool on) =>
        Instance?.fields[name].depthmask.IsActive = on;

    /// <summary>
    /// Goes through the list and leaves the depth masks as they are.
    /// </summary>
    public static void SetActiveAllBtns(bool on) =>
        Instance?.hangarBtnsList.ForEach(button => button.uiItem.Enabled = on);

    public static void SetActiveJustThisBtn(string name, bool on)
    {
        // Must come first, because it sets the named button too; the next call then puts that one
        // right.
        SetActiveAllBtns(!on);
        SetActiveBtn(name, on);
    }

    protected override void OnCreated() => Sole<PanelBtnsSwitcher>.Instance = this;

    protected override void OnStarted()
    {
        // Object names must be unique within each list, or ToDictionary throws.
        buttons = hangarBtnsList.ToDictionary(button => button.SceneObject.Name);
        fields = hangarFieldsList.ToDictionary(shown => shown.SceneObject.Name);
    }
}

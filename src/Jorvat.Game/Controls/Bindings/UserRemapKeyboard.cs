using Jorvat.Game.Ui;

namespace Jorvat.Game.Controls;

/// <summary>The hangar page on which the player rebinds keys, two for each action or direction.</summary>
public sealed class UserRemapKeyboard : HangarPage
{
    public const string PageName = "UserRemapKeyboard";

    /// <summary>Seconds for which a clicked label waits for its key.</summary>
    const float ASSIGMENT_TIMEOUT = 5;

    public required KeyLabel[] labels;

    KeyLabel? itemOnRemapKey;
    ElementAssignmentChange? currentAssignmentChange;
    float time;

    /// <summary>A label waits for its key. Escape then calls that off, and does not leave the page.</summary>
    public static bool IsListening { get; private set; }

    static string NoneKey => Localizer.GetText("lblKeyUnassigned");

    public void ClickButton(KeyLabel label)
    {
        if (itemOnRemapKey is not null)
            return;
        itemOnRemapKey = label;
        IsListening = true;
        label.Blink.Play();
        if (BindingOf(label) is { } binding)
            currentAssignmentChange = new(binding.Id, binding.ActionId, binding.Direction);
        else
            AfterRemapOrTimeout();
    }

    /// <summary>Stores the keys and leaves the page.</summary>
    public static void SaveAllMaps()
    {
        StoredBindings.SaveAllMaps();
        GUIPager.Back();
    }

    /// <summary>Nothing is stored until the player saves.</summary>
    public void ResetOnDefault()
    {
        StoredBindings.LoadDefaults();
        AfterRemapOrTimeout();
    }

    /// <summary>Drops what was not saved.</summary>
    public void LoadAllMaps()
    {
        StoredBindings.LoadOrStoreDefaults();
        AfterRemapOrTimeout();
    }

    protected override void Show() => LoadAllMaps();

    protected override void Hide() => AfterRemapOrTimeout();

    protected override void OnLateFrame()
    {
        if (currentAssignmentChange is not { } change)
            return;
        time += Time.Delta;
        if (time >= ASSIGMENT_TIMEOUT || Keyboard.WentDown(Key.Escape))
            AfterRemapOrTimeout();
        else if (
            Keyboard.Pressed.Count > 0
            && Keyboard.Pressed[0] is not Key.None and var key
            && !DefaultBindings.IsFixed(key)
        )
            Remap(change, key);
    }

    static InputBinding? BindingOf(KeyLabel label) =>
        StoredBindings.TankKeys?.BindingsOf(label.ActionId, label.Direction).ElementAtOrDefault(label.Slot);

    void Remap(ElementAssignmentChange change, Key key)
    {
        var map = StoredBindings.TankKeys;
        map?.Unbind(key);
        map?.Replace(
            change.ActionElementMapId,
            InputBinding.OfKey(change.ActionId, key, change.ActionAxisContribution)
        );
        AfterRemapOrTimeout();
    }

    void AfterRemapOrTimeout()
    {
        itemOnRemapKey?.Blink.Stop();
        itemOnRemapKey = null;
        currentAssignmentChange = null;
        time = 0;
        IsListening = false;
        foreach (var label in labels)
        {
            var key = BindingOf(label)?.Key ?? Key.None;
            label.Text.Text = key == Key.None ? NoneKey : KeyNames.Of(key);
            label.Text.Alpha = key == Key.None ? 0.35f : 1;
        }
    }

    /// <summary>Shows the first (slot 0) or the second key of an action's direction.</summary>
    public sealed record KeyLabel(int ActionId, AxisDirection Direction, int Slot, Label Text, TweenBlink Blink);

    /// <summary>The binding that the next key replaces.</summary>
    public sealed record ElementAssignmentChange(
        int ActionElementMapId,
        int ActionId,
        AxisDirection ActionAxisContribution
    );
}

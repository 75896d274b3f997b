using Jorvat.Engine.Hosting;
using Jorvat.Engine.Input;
using Jorvat.Engine.Mathematics;
using Jorvat.Engine.Scenes;

namespace Jorvat.Engine.Interface;

/// <summary>A box to type in, with caret, selection and clipboard. What is typed is shown literally.</summary>
public sealed partial class TextField : Component
{
    const float BlinkSeconds = 1,
        CaretRoom = 4;

    string text = "",
        composition = "";
    int caret,
        selectionStart;
    float blinkStart;
    bool notifying;

    /// <summary>Raised on each change of the text. A handler may set the text without being called again.</summary>
    public event Action<TextField>? Changed;

    /// <summary>The field that has the keyboard. Keys that control the game should rest while there is one.</summary>
    public static TextField? Focused { get; private set; }

    public required UiItem Item
    {
        get;
        init => (field = value).Down += OnPressed;
    }

    /// <summary>Stands in a docked or centred object under <see cref="View"/>. If it wraps, the field has several lines.</summary>
    public required Label Label
    {
        get;
        init => (field = value).InlineStyling = false;
    }

    /// <summary>The part of the box in which text is seen.</summary>
    public required ClipMask View { get; init; }

    /// <summary>A child of the label's object.</summary>
    public required Visual Caret { get; init; }

    /// <summary>Shown while the field is empty.</summary>
    public Label? Placeholder { get; init; }

    /// <summary>Shown while the field has the keyboard.</summary>
    public SceneObject? FocusState
    {
        get;
        init => (field = value)?.IsActive = false;
    }

    public int MaxLength { get; set; } = 256;

    public bool IsPassword
    {
        get;
        set
        {
            field = value;
            ShowText();
        }
    }

    public string Text
    {
        get => text;
        set => Edit(value[..Math.Min(value.Length, MaxLength)], HasFocus ? caret : value.Length);
    }

    public bool HasFocus
    {
        get => ReferenceEquals(Focused, this);
        set
        {
            if (value == HasFocus)
                return;
            if (value)
                Focused?.HasFocus = false;
            Focused = value ? this : null;
            Keyboard.IsWriting = value;
            FocusState?.IsActive = value;
            MoveCaret(text.Length, select: false);
            Compose("");
        }
    }

    (int From, int To) Selection => (Math.Min(caret, selectionStart), Math.Max(caret, selectionStart));

    int GapUnderFinger => Label.GapNearest(Label.ScreenToLocal(Item.TouchPosition));

    protected override void OnDisabled() => HasFocus = false;

    protected override void OnFrame()
    {
        if (!HasFocus)
            return;
        if (Item.IsHeld)
            MoveCaret(GapUnderFinger, select: true);
        ReadKeys();
    }

    protected override void OnLateFrame()
    {
        var end = caret + composition.Length;
        var gap = Label.GapAt(HasFocus ? end : 0);
        Label.Selection = composition == "" ? Selection : (caret, end);
        Caret.Enabled = HasFocus && (Time.Real - blinkStart) % BlinkSeconds < BlinkSeconds * 0.6f;
        Caret.SceneObject.MoveTo(gap);

        // The text slides under the view just far enough to keep the caret in it.
        var view = View.LocalRect;
        Vector2 home = view.PointAt(Label.Anchor),
            reach = new(CaretRoom, Label.LinePitch / 2);
        var at = Vector2.Min(
            Vector2.Max(Label.SceneObject.LocalPosition.XY(), view.Min + reach - gap),
            view.Max - reach - gap
        );
        Label.SceneObject.MoveTo(
            Label.Wraps
                ? home with
                {
                    Y = Math.Clamp(at.Y, home.Y, home.Y + MathF.Max(Label.Height - view.Size.Y, 0)),
                }
                : home with
                {
                    X = Math.Clamp(at.X, home.X - MathF.Max(Label.Width + CaretRoom - view.Size.X, 0), home.X),
                }
        );
    }

    void OnPressed()
    {
        HasFocus = true;
        MoveCaret(GapUnderFinger, select: Keyboard.Shift);
    }

    void MoveCaret(int index, bool select)
    {
        caret = Math.Clamp(index, 0, text.Length);
        selectionStart = select ? selectionStart : caret;
        blinkStart = Time.Real;
    }

    void Edit(string edited, int caretAfter)
    {
        if (edited == text)
            return;
        text = edited;
        MoveCaret(caretAfter, select: false);
        ShowText();
        if (notifying)
            return;
        notifying = true;
        try
        {
            Changed?.Invoke(this);
        }
        finally
        {
            notifying = false;
        }
    }

    void ShowText()
    {
        var shown = text.Insert(caret, composition);
        Label?.Text = IsPassword ? new('•', shown.Length) : shown;
        Placeholder?.Enabled = shown == "";
    }
}

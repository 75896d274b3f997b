using Jorvat.Engine.Mathematics;

namespace Jorvat.Engine.Interface;

/// <summary>A text. It wraps, shrinks and at last is shortened to stay in its frame; its measures are always current.</summary>
public sealed partial class Label : Visual
{
    static readonly TextBlock Scratch = new();

    readonly TextBlock block = new();
    bool stale = true,
        shortened;
    float fittedSize;

    public event Action<Label>? TextChanged;
    public event Action<Label>? FontChanged;
    public event Action<Label>? ScaleChanged;

    [System.Diagnostics.CodeAnalysis.AllowNull]
    public string Text
    {
        get;
        set => Change(ref field, value ?? "", TextChanged);
    } = "";

    public Font Font
    {
        get;
        set => Change(ref field, value, FontChanged);
    } = Font.Regular;

    /// <summary>Type size in interface units.</summary>
    public float FontSize
    {
        get;
        set => Change(ref field, value, ScaleChanged);
    } = 28;

    public override Vector2 Scale
    {
        get;
        set => Change(ref field, value, ScaleChanged);
    } = Vector2.One;

    /// <summary>Whether <see cref="ColourCodes"/> are read. Switch it off for anything that another player wrote.</summary>
    public bool InlineStyling
    {
        get;
        set => Change(ref field, value);
    } = true;

    public int MaxCharacters
    {
        get;
        set => Change(ref field, value);
    } = int.MaxValue;

    /// <summary>The box that the text stays in; a side of 0 is open.</summary>
    public Vector2 Frame
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Breaks lines at the width of the frame.</summary>
    public bool Wraps
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>The share of its size to which the type may shrink before the text is shortened.</summary>
    public float MinShrink
    {
        get;
        set => Change(ref field, value);
    } = 0.6f;

    /// <summary>A dark copy behind the letters, for text that stands on no panel.</summary>
    public bool Shadow { get; set; }

    /// <summary>The share of the letters that is shown.</summary>
    public float Revealed { get; set; } = 1;

    /// <summary>Reads as the size of the text; setting it sets the frame.</summary>
    public override Vector2 Size
    {
        get => new Vector2(Block.Width, Block.Height) * fittedSize;
        set => Frame = value;
    }

    public override Rect Room =>
        Anchor.BoxOf(
            new Vector2(
                Frame.X > 0 ? Frame.X : Size.X,
                Frame.Y > 0 ? Frame.Y : MathF.Max(Size.Y, FontSize * Font.LineHeight)
            ) * Vector2.Abs(Scale)
        );

    /// <summary>The text did not fit even at its smallest, and ends in an ellipsis.</summary>
    public bool IsShortened => Block is not null && shortened;

    /// <summary>The text as a reader sees it.</summary>
    public string PlainText => InlineStyling ? ColourCodes.Strip(Text) : Text;

    TextBlock Block
    {
        get
        {
            if (stale)
                Fit();
            return block;
        }
    }

    /// <summary>The size that any text would have here, with the label's own scale, neither shrunk nor shortened.</summary>
    public Vector2 Measure(string text)
    {
        Scratch.Read(text, Font, InlineStyling, int.MaxValue);
        Scratch.BreakLines(Wraps && Frame.X > 0 ? Frame.X / FontSize : float.PositiveInfinity);
        return new Vector2(Scratch.Width, Scratch.Height) * FontSize * Vector2.Abs(Scale);
    }

    void Fit()
    {
        const float Step = 0.95f,
            Slack = 1.0001f;
        Vector2 box = new(
            Frame.X > 0 ? Frame.X : float.PositiveInfinity,
            Frame.Y > 0 ? Frame.Y : float.PositiveInfinity
        );
        var smallest = FontSize * MinShrink;
        block.Read(Text, Font, InlineStyling, MaxCharacters);
        for (fittedSize = FontSize; ; fittedSize = MathF.Max(fittedSize * Step, smallest))
        {
            block.BreakLines(Wraps ? box.X / fittedSize : float.PositiveInfinity);
            var fits = block.Width * fittedSize <= box.X * Slack && block.Height * fittedSize <= box.Y * Slack;
            if ((fits && !(block.SplitsWord && Frame.Y > 0)) || fittedSize <= MathF.Max(smallest, 1))
                break;
        }
        if (Wraps && Frame.X > 0 && Anchor.Share().X == 0.5f)
            block.EvenOut(box.X / fittedSize);
        shortened = block.CutTo(box / fittedSize);
        stale = false;
    }

    void Change<T>(ref T setting, T value, Action<Label>? changed = null)
    {
        if (EqualityComparer<T>.Default.Equals(setting, value))
            return;
        setting = value;
        stale = true;
        changed?.Invoke(this);
    }
}

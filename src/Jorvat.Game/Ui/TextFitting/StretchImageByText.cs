/*
 * Fits a frame to the label on the same object, once at the start and again whenever the text
 * changes. StretchImage checks that both are there and that the object is switched on, and Stretch
 * does the measuring and sizing.
 */
namespace Jorvat.Game.Ui;

/// <summary>Sizes a frame to the label of its object, and hides the frame while the label is empty.</summary>
public sealed class StretchImageByText : Component
{
    public Sprite? _spr;
    public float addToTextLength = 15;
    public float addToTextHeight = 15;
    public bool dontStretchHeight;

    Label? TextMesh => SceneObject.Get<Label>();

    public void StretchImage()
    {
        if (TextMesh is not { } label)
            DT.LogError("Object {0}. TextMesh not found on this object! ", SceneObject.Path);
        else if (_spr == null)
            DT.LogError("Label {0}. Image to stretch not found! ", SceneObject.Path);
        else if (SceneObject.IsActive)
            Stretch(_spr, label);
    }

    protected override void OnCreated()
    {
        // A mismatch is logged and the frame is still sized, but text and frame then grow from
        // different points.
        if (TextMesh is { } label && _spr != null && label.Anchor != _spr.Anchor)
            DT.LogError(
                "You must setup the same anchor on the text and frame! Cur values: text.anchor = {0}, frame.anchor = {1}",
                label.Anchor,
                _spr.Anchor
            );
        TextMesh?.TextChanged += OnTextChanged;
    }

    protected override void OnStarted() => StretchImage();

    protected override void OnDestroyed() => TextMesh?.TextChanged -= OnTextChanged;

    void OnTextChanged(Label label) => StretchImage();

    void Stretch(Sprite frame, Label label)
    {
        frame.SceneObject.IsActive = label.Text != "";
        // The text's size is turned into the frame's own units before the margin is added, so the
        // margin is scaled too: a text 200 wide in a frame of scale 2 gives 100 + 15 = 115. A
        // scale of 0 makes this useless, and ResizeFor then collapses the frame instead.
        var size = label.Measure(label.Text) / Vector2.Abs(frame.Scale) + new Vector2(addToTextLength, addToTextHeight);
        frame.ResizeFor(this, dontStretchHeight ? size with { Y = frame.Height } : size);
    }
}

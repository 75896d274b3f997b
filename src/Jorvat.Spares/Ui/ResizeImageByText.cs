/*
 * Fits the frames to the labels once at the start and again whenever a label's text changes.
 * OnCreated subscribes to the labels and OnDestroyed lets go of them.
 */
using Jorvat.Game.Ui;

namespace Jorvat.Spares.Ui;

/// <summary>Sizes frames, and a press area, to the combined width of several labels.</summary>
public sealed class ResizeImageByText : Component
{
    public required Sprite[] _sprArr;
    public required Label[] _textMesh;
    public UiItem? _collider;
    public float addToTextLength = 15;
    public float addToTextHeight = 15;
    public bool dontStretchHeight;

    float _defaultSprDimensionY;

    bool IsComplete => _sprArr.Length > 0 && _textMesh.Length > 0;

    public void StretchImage()
    {
        if (!SceneObject.IsActive || !IsComplete)
        {
            DT.LogError("ResizeImageByText. Some array is null or window is not active");
            return;
        }
        // The first frame's scale serves for all frames. Abs keeps the sizes positive when a frame
        // is mirrored by a negative scale.
        var scale = Vector2.Abs(_sprArr[0].Scale);
        // Dividing turns measured text into the frame's own units: labels of 60 and 40 at scale 2
        // give 50, and 65 with the default addition.
        var width = _textMesh.Sum(label => label.Measure(label.Text).X) / scale.X;
        var height = dontStretchHeight ? _defaultSprDimensionY : _textMesh[0].Measure(_textMesh[0].Text).Y / scale.Y;
        foreach (var frame in _sprArr)
            frame.ResizeFor(this, new(width + addToTextLength, height + addToTextHeight));
        // Multiplies the scale back in, so 65 at scale 2 becomes 130.
        _collider?.Size = _sprArr[0].Size * scale;
    }

    protected override void OnCreated()
    {
        if (!IsComplete)
            return;
        // Read before the first stretch changes it; StretchImage still adds addToTextHeight to it.
        _defaultSprDimensionY = _sprArr[0].Height;
        foreach (var label in _textMesh)
            label.TextChanged += OnTextChanged;
    }

    protected override void OnStarted() => StretchImage();

    protected override void OnDestroyed() => Array.ForEach(_textMesh, label => label.TextChanged -= OnTextChanged);

    void OnTextChanged(Label label) => StretchImage();
}

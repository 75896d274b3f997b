/*
 * Position and Size both go through Paint, which clamps them, tiles the two sprites to whole
 * segments and puts the empty part behind the filled one. Values set before OnCreated are kept and
 * painted there. Paint does not call Moving, so a caller that wants the bar centred calls it after
 * a change of size.
 */
namespace Jorvat.Spares.Ui;

/// <summary>A bar of whole segments: the tiled child "Filled" followed by the tiled child "Empty".</summary>
public sealed class ProgressBarQuantized : Component
{
    /// <summary>
    /// With segments 8 wide, a bar of 4 is moved right by 8 * (10 - 4) / 2 = 24.
    /// </summary>
    const int LongestCentredSize = 10;

    public int position;
    public int size = 1;

    /// <summary>Kept at the middle of the bar.</summary>
    public SceneObject? center;

    Sprite? filledPart;
    Vector3 startPosition;

    public Sprite? EmptyPart { get; set; }

    public int Position
    {
        get => position;
        set => Paint(value, size);
    }

    public int Size
    {
        get => size;
        set => Paint(position, value);
    }

    /// <summary>Centres the bar in the room of a longest one.</summary>
    public void Moving() =>
        SceneObject.LocalPosition =
            startPosition + Vectors.Right * (filledPart?.NaturalSize.X ?? 0) * (LongestCentredSize - size) / 2;

    protected override void OnCreated()
    {
        filledPart = SceneObject.Child("Filled")?.Get<Sprite>();
        EmptyPart = SceneObject.Child("Empty")?.Get<Sprite>();
        // Moving counts from this place, so repeated calls do not add up.
        startPosition = SceneObject.LocalPosition;
        SceneObject.IsActive = filledPart is not null && EmptyPart is not null;
        Paint(position, size);
    }

    void Paint(int filled, int total)
    {
        // Comes before the position, whose upper limit it is: cutting a size of 5 to 3 also lowers
        // a position of 4 to 3.
        size = Math.Max(total, 0);
        position = Math.Clamp(filled, 0, size);
        if (filledPart is null || EmptyPart is null)
            return;
        filledPart.Size = filledPart.NaturalSize * new Vector2(position, 1);
        EmptyPart.Size = EmptyPart.NaturalSize * new Vector2(size - position, 1);
        EmptyPart.SceneObject.LocalPosition = filledPart.SceneObject.LocalPosition + Vectors.Right * filledPart.Width;
        center?.SetX(filledPart.SceneObject.Position.X + (filledPart.Width + EmptyPart.Width) / 2);
    }
}

namespace Jorvat.Scenes.Ui;

/// <summary>Adjusts a piece of a page, be it an object or a component on one, and gives the same piece back.</summary>
public static class Pieces
{
    public static SceneObject Object(this SceneEntity piece) => piece as SceneObject ?? ((Component)piece).SceneObject;

    /// <summary>The first label on or below a piece, such as the caption of a button.</summary>
    public static Label Caption(this SceneEntity piece) => piece.Object().GetBelow<Label>(includeInactive: true)!;

    /// <summary>Keeps a piece in a variable without leaving the expression that builds the page.</summary>
    public static T As<T>(this T piece, out T kept) => kept = piece;

    public static T Adjust<T>(this T piece, Action<T> change)
        where T : SceneEntity
    {
        change(piece);
        return piece;
    }

    public static T Named<T>(this T piece, string name)
        where T : SceneEntity => piece.Adjust(_ => piece.Object().Name = name);

    public static T Hidden<T>(this T piece)
        where T : SceneEntity => piece.Adjust(_ => piece.Object().IsActive = false);

    public static T Holding<T>(this T piece, params SceneEntity[] children)
        where T : SceneEntity
    {
        foreach (var child in children)
            child.Object().SetParent(piece.Object());
        return piece;
    }

    /// <summary>Its position from its parent's, y up. Rows and columns place their children themselves.</summary>
    public static T At<T>(this T piece, float x, float y)
        where T : SceneEntity => piece.Adjust(_ => piece.Object().LocalPosition = new(x, y, 0));

    /// <summary>Turned counter-clockwise.</summary>
    public static T Turned<T>(this T piece, float degrees)
        where T : SceneEntity =>
        piece.Adjust(_ =>
            piece.Object().LocalRotation = Quaternion.CreateFromAxisAngle(
                Vector3.UnitZ,
                float.DegreesToRadians(degrees)
            )
        );

    /// <summary>For a label this is the frame that it shrinks into, for a row or panel the least size; 0 leaves their side open.</summary>
    public static T Sized<T>(this T piece, float width, float height)
        where T : SceneEntity => piece.EachWidget(widget => widget.Size = new(width, height));

    /// <summary>Which of its nine places lies on its position. Also aligns a label's text, and the children of a row or column.</summary>
    public static T Aligned<T>(this T piece, Anchor anchor)
        where T : SceneEntity =>
        piece.EachWidget(widget =>
        {
            widget.Anchor = anchor;
            (widget as StackLayout)?.Alignment = anchor;
        });

    /// <summary>Keeps it at a place inside its parent, that far from the edges. In a row or panel it floats over the rest.</summary>
    public static T Dock<T>(this T piece, Anchor place, float x = 0, float y = 0)
        where T : SceneEntity =>
        piece.Change<T, Dock>(dock =>
        {
            dock.Place = place;
            dock.Margin = new(x, y);
        });

    /// <summary>Keeps it as large as its parent, less a margin.</summary>
    public static T Stretch<T>(this T piece, float x = 0, float y = 0)
        where T : SceneEntity =>
        piece.Change<T, Dock>(dock =>
        {
            dock.FillsWidth = true;
            dock.FillsHeight = true;
            dock.Margin = new(x, y);
        });

    public static T OnLayer<T>(this T piece, DrawLayer layer, int order = 0)
        where T : SceneEntity =>
        piece.Change<T, DrawGroup>(group =>
        {
            group.Layer = layer;
            group.Order = order;
        });

    /// <summary>The space between the children of a row, column or panel.</summary>
    public static T Gap<T>(this T piece, float gap)
        where T : SceneEntity => piece.Adjust(_ => piece.Object().Require<StackLayout>().Spacing = gap);

    /// <summary>The space inside the edges of a row, column or panel.</summary>
    public static T Pad<T>(this T piece, float x, float? y = null)
        where T : SceneEntity => piece.Adjust(_ => piece.Object().Require<StackLayout>().Padding = new(x, y ?? x));

    /// <summary>Gives a row, column or box a background of its own size, or replaces the one it has.</summary>
    public static T Backed<T>(this T piece, string picture, Color? tint = null)
        where T : SceneEntity =>
        piece.Change<T, Sprite>(back =>
        {
            Cover(back, piece).SpriteName = picture;
            back.Color = tint ?? Color.White;
        });

    /// <summary>Keeps presses from whatever lies behind it.</summary>
    public static T Blocking<T>(this T piece)
        where T : SceneEntity => piece.Adjust(_ => piece.Object().Add(Cover(new UiItem { IsBackdrop = true }, piece)));

    public static T Tinted<T>(this T visual, Color color)
        where T : Visual => visual.Adjust(_ => visual.Color = color);

    public static Label Styled(this Label label, TextStyle style) =>
        label.Adjust(_ =>
        {
            label.Font = style.Font;
            label.FontSize = style.Size;
            label.Color = style.Color;
        });

    public static Label Wrapped(this Label label, float width, float height = 0) =>
        label.Adjust(_ =>
        {
            label.Frame = new(width, height);
            label.Wraps = true;
        });

    /// <summary>For text that stands on the world and not on a panel.</summary>
    public static Label Shadowed(this Label label) => label.Adjust(_ => label.Shadow = true);

    static T Cover<T>(T widget, SceneEntity piece)
        where T : Widget
    {
        widget.Size = piece.Object().Room().Size;
        widget.Anchor = piece.Object().Get<Widget>()?.Anchor ?? Anchor.MiddleCenter;
        return widget;
    }

    static T EachWidget<T>(this T piece, Action<Widget> change)
        where T : SceneEntity => piece.Adjust(_ => Array.ForEach(piece.Object().GetAll<Widget>(), change));

    static T Change<T, TPart>(this T piece, Action<TPart> change)
        where T : SceneEntity
        where TPart : Component, new() => piece.Adjust(_ => change(piece.Object().GetOrAdd<TPart>()));
}

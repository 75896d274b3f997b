namespace Jorvat.Spares.Ui;

/// <summary>Keeps an object, such as a coin, at the same distance from one end of a label's text.</summary>
public sealed class TextTie : Component
{
    public enum Location
    {
        LeftCenter,
        RightCenter,
    }

    public required SceneObject tiedObject;
    public Location location;

    /// <summary>Unless it is set, the label of its own object.</summary>
    public Label TextMesh
    {
        get => field ??= SceneObject.Require<Label>();
        init;
    }

    public Vector3 GetTiePosition() =>
        new(
            TextMesh.WorldRect.PointAt(location == Location.RightCenter ? Anchor.MiddleRight : Anchor.MiddleLeft),
            TextMesh.SceneObject.Position.Z
        );

    public void SetText(string text)
    {
        try
        {
            var offset = tiedObject.Position - GetTiePosition();
            TextMesh.Text = text;
            tiedObject.Position = GetTiePosition() + offset;
        }
        catch (Exception failure)
        {
            DT.LogError(
                "Exception in TextTie.SetText()\nMessage = {0}\nStackTrace = {1}",
                failure.Message,
                failure.StackTrace
            );
        }
    }
}

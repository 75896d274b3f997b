namespace Jorvat.Engine.Interface;

/// <summary>A rectangle that code reshapes by its corners. The object's other widgets and its docked children follow.</summary>
public sealed class UiLayout : Widget
{
    /// <summary>Gives the moves of the lower left and the upper right corner.</summary>
    public event Action<Vector2, Vector2>? Reshaped;

    /// <param name="updateChildren">If false, the children stay where they are on screen.</param>
    public void Reshape(Vector2 moveMin, Vector2 moveMax, bool updateChildren = true)
    {
        var shift = Vector2.Lerp(moveMin, moveMax, Anchor.Share());
        Size += moveMax - moveMin;
        SceneObject.LocalPosition += new Vector3(shift, 0) * SceneObject.LocalScale;
        ShareRect();
        for (var i = 0; i < SceneObject.Children.Count; i++)
        {
            var child = SceneObject.Children[i];
            if (updateChildren)
                child.Get<Dock>()?.Arrange();
            else
                child.LocalPosition -= new Vector3(shift, 0);
        }
        Reshaped?.Invoke(moveMin, moveMax);
    }
}

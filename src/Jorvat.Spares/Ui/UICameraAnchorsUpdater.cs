namespace Jorvat.Spares.Ui;

/// <summary>Makes the screen anchors below it take their places at once, hidden ones too.</summary>
public sealed class UICameraAnchorsUpdater : Component
{
    public void ForceUpdateTransform(bool includeInactive) =>
        Array.ForEach(SceneObject.GetAllBelow<ScreenAnchor>(includeInactive), anchor => anchor.Arrange());

    protected override void OnCreated() => ForceUpdateTransform(includeInactive: true);
}

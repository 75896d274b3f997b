/*
 * Puts the object at defaultPagePosition whenever it is enabled or asked to, and hides it when the
 * localization has loaded.
 */
namespace Jorvat.Spares.Ui;

/// <summary>An object of a page that returns to its place whenever it is shown.</summary>
public sealed class ShowHideGUIPage : Component
{
    /// <summary>
    /// Relative to the parent object.
    /// </summary>
    public Vector3 defaultPagePosition;

    public void MoveToDefaultPosition() => SceneObject.LocalPosition = defaultPagePosition;

    public void MoveToDefaultPositionAndShow()
    {
        MoveToDefaultPosition();
        SceneObject.IsActive = true;
    }

    public void Hide() => SceneObject.IsActive = false;

    protected override void OnCreated() =>
        this.Listen(
            EventId.AfterLocalizationLoad,
            () =>
            {
                MoveToDefaultPosition();
                // Also hides an object that is on show when the event arrives.
                Hide();
            }
        );

    protected override void OnEnabled() => MoveToDefaultPosition();
}

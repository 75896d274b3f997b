namespace Jorvat.Spares.Ui;

/// <summary>Announces that the free part of the screen has changed whenever its object is shown or hidden.</summary>
public sealed class TouchableAreaChanger : Component
{
    protected override void OnEnabled() => Dispatcher.Send(EventId.TouchableAreaChanged);

    protected override void OnDisabled() => Dispatcher.Send(EventId.TouchableAreaChanged);
}

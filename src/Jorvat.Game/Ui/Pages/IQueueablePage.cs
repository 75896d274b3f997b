namespace Jorvat.Game.Ui;

/// <summary>A page that is told when the window queue puts it on screen.</summary>
public interface IQueueablePage
{
    void BeforeActivation();

    void Activated();
}

namespace Jorvat.Game.Ui.Pages;

/// <summary>A page that is told when the window queue puts it on screen.</summary>
public interface IQueueablePage
{
    void BeforeActivation();

    void Activated();
}

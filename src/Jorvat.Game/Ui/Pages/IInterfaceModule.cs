namespace Jorvat.Game.Ui;

/// <summary>A part of the interface that shows and hides itself on request.</summary>
public interface IInterfaceModule
{
    void SetActive(bool active);
}

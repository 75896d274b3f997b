using Jorvat.Game.Ui;

namespace Jorvat.Game.Scores;

/// <summary>The context menu that a page gives to its rows.</summary>
public abstract class ScoresMenuBehaviour : MenuBehaviour
{
    /// <summary>Every item closes the menu.</summary>
    protected void Choose(Action action)
    {
        contextMenu.HideContextMenu();
        action();
    }
}

using Jorvat.Game.Ui;

namespace Jorvat.Game.Chat;

/// <summary>The button over the friends' list that marks every row as read.</summary>
public sealed class ReadAllMessagesButton : Component
{
    public required UiItem uiItem;
    public required ActivatedUpDownButton button;

    public void SetActiveButton(bool on) => button.Activated = on;

    public void SubscribeOnClick(Action action) => uiItem.Clicked += action;
}

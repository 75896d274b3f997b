using Jorvat.Game.Ui;

namespace Jorvat.Game.Clans;

/// <summary>What a player without a clan finds in the clan's room: a button to the clans' web pages.</summary>
public sealed class ChatItemJoinClanMessage : Component
{
    public required UiItem btnClansUiItem;

    protected override void OnCreated() => btnClansUiItem.Clicked += () => WebPageManager.Instance?.OpenClansWebPage();
}

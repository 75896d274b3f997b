using Jorvat.Game.Data;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Hud;

/// <summary>A received quick command, or the notice of a kill by <paramref name="PlayerId"/>.</summary>
public sealed record BattleChatPanelItemData(int PlayerId, BattleChatCommands.Id MessageId, float ShowingTime)
{
    public int? VictimId { get; init; }
    public bool MineKilledMe { get; init; }

    // Taken on arrival, so that the line outlasts a sender who leaves.
    public string PlayerNickname { get; } = Roster.NameOf(PlayerId);
    public string? Country { get; } =
        Roster.VehicleOf(PlayerId)?.data is { hideMyFlag: false } sender ? sender.country : null;

    public bool IsNecrolog => VictimId is not null;
    public bool IsLive => Time.Real < ShowingTime + GameData.battleChatPanelItemLiveTime;
    public string Message => Localizer.GetText(BattleChatCommands.TextKey(MessageId));
}

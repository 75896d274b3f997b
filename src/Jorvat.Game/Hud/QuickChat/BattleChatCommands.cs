/*
 * Opens a panel of command buttons and sends the chosen command as one event to each receiver.
 * OpenChatCommands tests the interval, OnCommandClick reads the command from the button's
 * BattleChatCommandItem, and SendChatMessage starts the interval anew. The panel closes after a
 * command is sent and when one of the windows named in OnCreated opens.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Signals;

namespace Jorvat.Game.Hud;

/// <summary>The panel of quick commands, which sends one to the other players at most once in an interval.</summary>
public sealed class BattleChatCommands : InterfaceModuleBase
{
    /// <summary>
    /// The numbers follow from the order and are part of the text keys: HelpMe is 2, so its key is
    /// battleChatCommand_2. A command put in the middle would shift the texts of those after it.
    /// </summary>
    public enum Id
    {
        Attack,
        Affirmative,
        HelpMe,
        NotInterfere,
        Negative,
        Thanks,
    }

    public static readonly IReadOnlyDictionary<int, VoiceEventKey> chatVoiceDict = new Dictionary<int, VoiceEventKey>
    {
        [(int)Id.Attack] = VoiceEventKey.ChatAttack,
        [(int)Id.Affirmative] = VoiceEventKey.ChatAffirmative,
        [(int)Id.HelpMe] = VoiceEventKey.ChatHelpMe,
        [(int)Id.NotInterfere] = VoiceEventKey.ChatNotInterfere,
        [(int)Id.Negative] = VoiceEventKey.ChatNegative,
        [(int)Id.Thanks] = VoiceEventKey.ChatThanks,
    };

    float lastCommandSendTime;

    public static BattleChatCommands? Instance => Sole<BattleChatCommands>.Instance;
    public static bool OnScreen => Instance is { IsActive: true };

    public bool CanSend => Time.Real > lastCommandSendTime + GameData.battleChatMessageSendInterval;

    public static string TextKey(Id command) => $"battleChatCommand_{(int)command}";

    /// <summary>The humans of the own side, the sender among them; in a deathmatch, all humans.</summary>
    public static List<int> GetReceiversList() =>
        [
            .. BattleController
                .allVehicles.Where(entry =>
                    !entry.Value.IsBot
                    && (!GameData.IsTeamMode || entry.Value.data.teamId == BattleController.MyVehicle?.data.teamId)
                )
                .Select(entry => entry.Key),
        ];

    public void OpenChatCommands(UiItem? button = null)
    {
        HudSounds.Click();
        if (CanSend && ProfileInfo.IsBattleTutorialCompleted)
            Toggle();
    }

    public void OnCommandClick(UiItem button)
    {
        HudSounds.Tick();
        SendChatMessage(BattleController.MyPlayerId, (int)button.SceneObject.Require<BattleChatCommandItem>().id);
        SetActive(false);
    }

    /// <summary>
    /// Does not test CanSend itself; for the panel, OpenChatCommands has done so. The player id
    /// names the sender and goes into the message, while the receiver only addresses the event.
    /// </summary>
    public void SendChatMessage(int playerId, int messageId)
    {
        lastCommandSendTime = Time.Real;
        foreach (var receiver in GetReceiversList())
            Dispatcher.Send(
                EventId.BattleChatCommand,
                new ChatCommand(playerId, (Id)messageId),
                Dispatcher.EventTargetType.ToSpecific,
                receiver
            );
    }

    protected override void OnCreated()
    {
        Sole<BattleChatCommands>.Instance = this;
        base.OnCreated();
        this.OnWindow(
            GiveWay,
            EventId.OnStatTableChangeVisibility,
            EventId.MessageBoxChangeVisibility,
            EventId.OnNotifierChangeVisibility,
            EventId.OnBattleSettingsChangeVisibility
        );
    }

    protected override void AfterStateChange() =>
        Dispatcher.Send(EventId.OnBattleChatCommandsChangeVisibility, IsActive);

    /// <summary>
    /// Closing the other window does not bring the panel back, as only its opening is acted on.
    /// </summary>
    void GiveWay(bool otherWindowShown)
    {
        if (otherWindowShown && IsActive)
            SetActive(false);
    }
}

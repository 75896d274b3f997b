/*
 * Builds two parts of the battle's HUD: the column of chat lines and the panel of quick commands.
 * Each method makes its content, passes it through BattleHud.Wrapper and puts the controller on
 * the holder it gets back, so the controller stays active while the content is switched off. Chat
 * lines are made later from the Line factory, whereas Commands creates its buttons at once, one
 * for each BattleChatCommands.Id.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Hud;

/// <summary>The chat column and the panel of quick commands.</summary>
static class ChatParts
{
    /// <summary>
    /// Used both for the row that Line builds and for the height the panel is told. The two must
    /// agree, or the lines would overlap or drift apart.
    /// </summary>
    const float LineHeight = 38;

    public static BattleChatPanel Column(StatTable table)
    {
        // The box has no size and only marks the point from which the lines are laid out, 10 above
        // the own vehicle's panel.
        var lines = Kit.Box("Lines", 0, 0)
            .Dock(Anchor.LowerLeft, BattleHud.Edge, BattleHud.Edge + OwnVehicleParts.PanelHeight + 10);
        // With on-screen joysticks the lines are docked anew, at the middle of the left edge and
        // away from the lower corner.
        if (GameData.IsTargetPlatformForShowingJoysticks)
            lines.Dock(Anchor.MiddleLeft, BattleHud.Edge, 20);
        var wrapper = BattleHud.Wrapper("Chat", lines, out var holder);
        return holder.Add(
            new BattleChatPanel
            {
                wrapper = wrapper,
                initialState = true,
                itemsParent = lines.SceneObject,
                itemTemplate = new(Line),
                statTable = table.SceneObject,
                itemsDirection = false,
                itemHeight = LineHeight,
                distanceBetweenItems = 3,
            }
        );
    }

    public static BattleChatCommands Commands()
    {
        // The array is needed because the buttons are used twice. A lazy query would run again in
        // the loop below and subscribe the handler to new buttons that are not in the panel.
        var buttons = Enum.GetValues<BattleChatCommands.Id>().Select(Command).ToArray();
        var panel = Kit.Panel("Commands", [Kit.Label("lblQuickChat", Theme.Heading), .. buttons])
            .Gap(10)
            .Blocking()
            .Dock(Anchor.MiddleLeft, BattleHud.Edge, -40);
        var wrapper = BattleHud.Wrapper("ChatCommands", panel.OnLayer(DrawLayer.Popup), out var holder);
        var commands = holder.Add(new BattleChatCommands { wrapper = wrapper });
        foreach (var button in buttons)
            button.ItemClicked += commands.OnCommandClick;
        return commands;
    }

    /// <summary>
    /// All buttons share one click handler, so the command's id travels with the button in a
    /// BattleChatCommandItem.
    /// </summary>
    static UiItem Command(BattleChatCommands.Id id) =>
        Kit.Button($"btnChat{id}", caption: BattleChatCommands.TextKey(id))
            .Sized(320, 56)
            .Adjust(button => button.SceneObject.Add(new BattleChatCommandItem { id = id }));

    static BattleChatPanelItem Line()
    {
        // Nick and message are made with BattleHud.Name, so styling marks typed by a player appear
        // as plain text.
        var row = Kit.Row(
                Kit.Picture(GameData.UNKNOWN_FLAG_NAME, 30, 20).As(out var flag),
                BattleHud.Name("Nick", Theme.Caption).As(out var nick),
                Kit.Icon("killerIcon", 22).As(out var skull),
                Kit.Icon("icon_message", 20).Tinted(Theme.Soft).As(out var chatIcon),
                BattleHud.Name("Message", Theme.Caption).As(out var message)
            )
            .Gap(10)
            .Pad(14, 0)
            .Sized(0, LineHeight)
            .Backed("white", Theme.Dimming)
            .Adjust(row => row.Anchor = Anchor.LowerLeft);
        // The component sits on the outer group and has the row as its wrapper, so the row can be
        // switched off while the component stays active.
        return Kit.Group("Line", row)
            .Add(
                new BattleChatPanelItem
                {
                    wrapper = row.SceneObject,
                    sprFlag = flag,
                    lblPlayerNick = nick,
                    lblMessage = message,
                    skull = skull,
                    chatIcon = chatIcon.SceneObject,
                    lblPlayerNickMaxWidth = 220,
                    ownColor = Theme.Gold,
                    allyColor = Theme.Friend,
                    enemyColor = Theme.Enemy,
                    messageColor = Theme.Ink,
                }
            );
    }
}

using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Ui;

namespace Jorvat.Game.Backend;

/// <summary>Ends the game when the backend has not been heard from for so long that the session has expired.</summary>
public sealed class TokenExpireResponse : Component
{
    const float TIME_TO_AFK = 600;

    protected override void OnCreated() => this.Listen(EventId.ServerResponse, OnServerResponse);

    void OnServerResponse(EventId id, EventInfo? info)
    {
        CancelAllCalls();
        CallLater(TIME_TO_AFK, () => MessageBox.Show(MessageBox.Type.Info, Localizer.GetText("lblAFK"), Leave));
    }

    static void Leave()
    {
        Dispatcher.Send(EventId.ReloadGame, new EventInfo_SimpleEvent());
        HangarController.IsHangarReloadRequired = true;
        GameData.QuitGame();
    }
}

using Jorvat.Game.Bots;
using Jorvat.Game.Data;
using Jorvat.Game.Economy;
using Jorvat.Game.Signals;
using Jorvat.Relay.Client;
using static Jorvat.Game.Data.VehicleInfo;

namespace Jorvat.Game.Backend;

/// <summary>Reports the local player's battle to the backend: its start, its events in batches, and its end.</summary>
public sealed partial class BattleServer : Component
{
    const int NoBattle = -1;

    public readonly BattleOptions options = new();
    public BotNames botNames = new([]);
    public BattleResult result = new();
    public Quest? quest;

    readonly ControllerShares controllers = new();
    int battleId = NoBattle;
    bool isBattleBegin;
    bool isQuestAnnounced;
    Action<bool>? onEndSettled;

    /// <summary>The end is reported but not settled; the next scene must wait for the result.</summary>
    public bool IsWaitingForBattleEnd { get; private set; }

    /// <summary>The start is reported but not answered. A battle left meanwhile can be ended only after the answer.</summary>
    public bool IsWaitingForBattleStart { get; private set; }

    /// <summary>Why the backend has not opened the last battle; null also where nobody knows.</summary>
    public Error? StartRefusal { get; private set; }

    public void PrepareToBattle()
    {
        CloseBattle();
        StartRefusal = null;
        options.reset();
        result = new BattleResult();
        quest = null;
        isQuestAnnounced = false;
    }

    /// <summary>Opens the battle. The backend's view of the vehicle is written into the record and the parameters.</summary>
    public void StartBattle(
        RelayRoom room,
        VehicleUpgrades vehicleUpgrades,
        Dictionary<VehicleParameter, float> vehicleParameters,
        IReadOnlyDictionary<int, int> consumables,
        bool isCreateRoom,
        bool roomWasFulled,
        Action<bool>? result = null
    )
    {
        isBattleBegin = roomWasFulled;
        var request = Manager.Instance.CreateRequest("/battle/start");
        foreach (var (name, value) in BattleSnapshot.Times())
            request.Form.Add(name, value);
        if (battleId > 0)
            request.Form.Add("battleId", battleId);
        request.Form.Add(
            "json",
            BattleSnapshot
                .Start(room, vehicleUpgrades, vehicleParameters, consumables, isCreateRoom, roomWasFulled)
                .ToJsonString()
        );
        GameData.InBattle = IsWaitingForBattleStart = true;
        Manager.StartAsyncRequest(request, OnOpened, OnRefused);

        void OnOpened(Response response)
        {
            IsWaitingForBattleStart = false;
            battleId = response.Prefs.ValueInt("battleId", NoBattle);
            GameData.InBattle = battleId > 0;
            m_canSendEvents = sendEventsSeconds;
            StoreQueue();
            if (response.Prefs.Contains("tank"))
                TakeVehicle(response.Prefs.Section("tank"), vehicleUpgrades, vehicleParameters);
            TakeSetup(response.Prefs);
            controllers.Start(InputMapping.LastActiveKind, Time.Real);
            result?.Invoke(true);
        }

        void OnRefused(Response response)
        {
            IsWaitingForBattleStart = false;
            // After a refused reconnection the battle is still open, and its end will clear the mark.
            GameData.InBattle = battleId > 0;
            // A start that is refused was led to by a wrong gauge or a stale list.
            ProfileInfo.IsOutOfStep = true;
            StartRefusal = response.IsUnanswered ? null : response.ServerError;
            if (result == null)
                return;
            SignalManager.Bus.TryFire(new BattleStartFailedSignal(response));
            result(false);
        }
    }

    /// <summary>Reports the end of the open battle, once; further calls do nothing.</summary>
    public void EndBattle(string disconnectCause, Action<bool>? finished = null)
    {
        if (battleId <= 0 || IsWaitingForBattleEnd)
            return;
        IsWaitingForBattleEnd = true;
        onEndSettled = finished;
        m_canSendEvents = -1;
        m_sendEventsRetryCount = sendEventsRetryCount;
        Enqueue("/battle/end", BattleSnapshot.End(disconnectCause, controllers.Stop(Time.Real)));
    }

    protected override void OnStarted() => this.Listen<BonusTaken>(EventId.ItemTaken, OnItemTaken);

    protected override void OnDestroyed() => GameData.InBattle = false;

    static void TakeVehicle(JsonPrefs tank, VehicleUpgrades upgrades, Dictionary<VehicleParameter, float> parameters)
    {
        foreach (
            var parameter in (VehicleParameter[])
                [VehicleParameter.Armor, VehicleParameter.Damage, VehicleParameter.RoF, VehicleParameter.Speed]
        )
            parameters[parameter] = tank.ValueFloat($"parameters/{parameter}");
        upgrades.SetCamouflageId(tank.ValueInt("info/camouflageId"));
        upgrades.SetDecalId(tank.ValueInt("info/decalId"));
        foreach (var module in TankModules.Types)
            upgrades.SetModuleLevel(module, tank.ValueInt($"info/moduleLevels/{module}"));
    }

    void TakeSetup(JsonPrefs answer)
    {
        if (answer.Contains("options"))
            options.load(answer.ValueObjectDict("options"));
        botNames = new BotNames(answer);
        if (answer.Value("quest") is Dictionary<string, object?> current)
            quest = Quest.CreateFromDictionary(current);
    }

    void SettleEnd(Response response)
    {
        var finished = onEndSettled;
        CloseBattle();
        if (response.HaveErrors)
        {
            Log.Error("Battle result load failed!");
            ProfileInfo.IsOutOfStep = true;
            SignalManager.Bus.TryFire(new BattleEndFailedSignal(response));
        }
        else
            result.load(response.Data);
        finished?.Invoke(!response.HaveErrors);
    }

    void CloseBattle()
    {
        battleId = NoBattle;
        eventsCounter = 0;
        events.Clear();
        batchInFlight = null;
        undecided = null;
        asking = null;
        onEndSettled = null;
        IsWaitingForBattleEnd = false;
        GameData.InBattle = false;
    }
}

using Jorvat.Game.Backend;
using Jorvat.Game.Platform;
using Jorvat.Game.Signals;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Battle;

/// <summary>Keeps the battle's pickups and settles who gets each. On the master it also puts them on the map.</summary>
public sealed partial class BonusDispatcher : Component
{
    readonly List<BonusItem> bonusItems = new(10);

    public static BonusDispatcher? Instance => Sole<BonusDispatcher>.Instance;

    public static BonusOptions Options => Manager.BattleServer.options.bonusDispatcher;

    public ListView<BonusItem> BonusItems => new(bonusItems);

    public static void RegisterBonusItem(BonusItem item) => Instance?.bonusItems.Add(item);

    public static void UnRegisterBonusItem(BonusItem item) => Instance?.bonusItems.Remove(item);

    protected override void OnCreated()
    {
        if (Instance is not null)
            DT.LogError("There are more than one BonusDispatcher on the scene");
        Sole<BonusDispatcher>.Instance = this;
        this.Listen<Kill>(EventId.TankKilled, OnTankKilled);
        this.Listen<BonusTouch>(EventId.TryingTakeItem, OnItemTakenTry);
        this.Listen(EventId.MainTankAppeared, OnMainTankAppeared);
        this.Listen(EventId.TankJoinedBattle, OnTankJoined);
        this.Listen(EventId.NowImMaster, OnImMaster);
        this.Listen(EventId.RelayRoomCustomPropertiesChanged, RemoveEmptyPot);
        this.Listen(EventId.TroubleDisconnect, StopAllRoutines);
    }

    static void Spawn(string templateName, Vector3 position, BonusItem.BonusInfo info) =>
        Multiplayer.SpawnForRoom(
            $"{GameManager.CurrentResourcesFolder}/{templateName}",
            position,
            Quaternion.Identity,
            info
        );

    /// <summary>The first touch that a client hears of decides there; for the valuable kinds only the master's counts.</summary>
    static void OnItemTakenTry(BonusTouch touch)
    {
        if (Multiplayer.FindView(touch.Bonus)?.SceneObject.Get<BonusItem>() is not { IsTaken: false } item)
            return;

        item.IsTaken = true;
        if (BattleController.allVehicles.TryGetValue(touch.Taker, out var getter))
            HandOver(item, getter);
        if (Multiplayer.IsMaster)
            item.View.Destroy();
    }

    static void HandOver(BonusItem item, VehicleController getter)
    {
        // Here and not at the touch, which the master may notice on his copy before the vehicle's owner does.
        if (item.tankEffect is { Type: not VehicleEffect.ParameterType.None } effect)
            getter.ApplyEffect(effect);
        var isDecidedHere = Multiplayer.IsMaster ? getter.IsMine || item.syncByMaster : !item.syncByMaster;
        if (!isDecidedHere)
            return;

        RecalcBonusValueForItem(item, getter);
        // The backend pays what is reported here, and the pot may have changed since it was dropped.
        if (item.bonusType == BonusType.GoldRush)
            item.info.amount = GoldRush.TotalStake;
        var taken = new BonusTaken(item.bonusType, item.info.amount, getter.data.playerId);
        Dispatcher.Send(
            EventId.ItemTaken,
            taken,
            Dispatcher.EventTargetType.ToSpecific,
            Multiplayer.IsMaster ? getter.OwnerId : Multiplayer.ActorNumber
        );
    }

    /// <summary>Whoever joins a running battle can take only what appears after him.</summary>
    void OnMainTankAppeared()
    {
        if (!Multiplayer.IsMaster)
            bonusItems.ForEach(item => item.IsTaken = true);
    }

    void OnTankJoined(int newcomer)
    {
        if (BattleController.allVehicles.GetValueOrDefault(newcomer) is { IsBot: false, IsMine: false } latecomer)
            bonusItems.ForEach(item => item.KeepFrom(latecomer));
    }

    void OnImMaster(bool hasCreatedRoom)
    {
        CleanRoom();
        StopAllRoutines();
        StartRoutine(CheckRoomBonuses(hasCreatedRoom));
    }

    /// <summary>The master drops the pot of every leader who finishes, and only then hears if it has been paid out.</summary>
    void RemoveEmptyPot()
    {
        if (GoldRush.TotalStake == 0)
            bonusItems.Find(item => item.bonusType == BonusType.GoldRush)?.View.Destroy();
    }

    /// <summary>A new master removes what is hidden from him, since he could never hand it out.</summary>
    void CleanRoom()
    {
        foreach (var item in bonusItems.FindAll(item => item.IsTaken || item.IsStaleDrop))
            item.View.Destroy();
    }
}

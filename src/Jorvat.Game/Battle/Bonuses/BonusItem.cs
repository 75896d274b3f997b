using Jorvat.Game.Platform;
using Jorvat.Game.Signals;
using Jorvat.Game.Vehicle;

namespace Jorvat.Game.Battle;

/// <summary>A bonus lying on the map, for the first vehicle that drives into it.</summary>
public sealed partial class BonusItem : NetworkComponent
{
    const float GroundSearchDepth = 200;

    public required BonusType bonusType;

    /// <summary>The master decides who gets it, so that two vehicles never both do.</summary>
    public bool syncByMaster;

    /// <summary>Degrees a second.</summary>
    public float rotationSpeed = 60;

    public float levitationHeight = 1;
    public float shadowCorrectHeight = 0.05f;
    public int terrainMask;
    public SceneObject? shadow;
    public required SceneObject effect;
    public VehicleEffect? tankEffect;
    public BonusInfo info = new();

    readonly HashSet<VehicleController> latecomers = [];
    Renderer[] renderers = [];
    bool isRegistered;

    public int Id => View.Id;

    public bool IsMapBonus { get; private set; }

    /// <summary>Taken, or given up, as far as this client knows.</summary>
    public bool IsTaken
    {
        get;
        set
        {
            field = value;
            SetVisible(!value);
        }
    }

    /// <summary>It was dropped before the local player came, and is not his to take.</summary>
    public bool IsStaleDrop =>
        !IsMapBonus && (BattleController.MyVehicle is null || info.appearanceTime < BattleController.MyCreationTime);

    /// <summary>That player has come after it and cannot see it, so the master's copy of his vehicle must not use it up.</summary>
    public void KeepFrom(VehicleController latecomer) => latecomers.Add(latecomer);

    public void SetVisible(bool visible)
    {
        SceneObject.Layer = visible ? Layer.NumberOf(Layer.Key.Bonus) : BattleController.ParallelWorldLayer;
        effect.IsActive = visible;
        shadow?.IsActive = visible && GraphicsQuality.Level == 0;
        foreach (var renderer in renderers)
            renderer.Enabled = visible;
    }

    protected override void OnSpawned()
    {
        // Only the master can make objects for the room, so any other is a player's forgery.
        if (
            !View.IsRoomObject
            || View.Data is not [BonusInfo { amount: >= 0 } given]
            || !double.IsFinite(given.appearanceTime)
        )
        {
            DT.LogWarning("Dropped a forged or damaged bonus of actor {0}", View.Owner.ActorNumber);
            SceneObject.Destroy();
            return;
        }

        info = given;
        renderers = SceneObject.GetAllBelow<Renderer>();
        var mapBonus = SceneObject.Get<MapBonus>();
        IsMapBonus = mapBonus is not null;
        Register();
        SetHeight();
        SetShadow();
        tankEffect?.SetSource(bonusType);
        if (mapBonus is not null)
            mapBonus.Show();
        else if (IsStaleDrop)
            SetVisible(false);
    }

    protected override void OnFrame() => SceneObject.Turn(Vectors.Up, rotationSpeed * Time.Delta);

    protected override void OnTriggerEntered(Collider other) => OnTriggerStayed(other);

    /// <summary>A vehicle that may not take it on arrival, having just respawned, gets it a moment later.</summary>
    protected override void OnTriggerStayed(Collider other)
    {
        var layer = other.SceneObject.Layer;
        // The master also watches his bots and his copies of the other players.
        if (
            IsTaken
            || other.IsTrigger
            || layer == BattleController.ParallelWorldLayer
            || !Multiplayer.IsMaster && layer != BattleController.PlayerLayer
        )
            return;

        if (
            other.SceneObject.GetAbove<VehicleController>()
                is { IsAvailable: true, IsCrashing: false, IsJustRespawned: false } vehicle
            && !latecomers.Contains(vehicle)
        )
            Dispatcher.Send(
                EventId.TryingTakeItem,
                new BonusTouch(Id, vehicle.data.playerId),
                Dispatcher.EventTargetType.ToAll
            );
    }

    protected override void OnDestroyed()
    {
        if (!isRegistered)
            return;

        if (IsMapBonus)
            BonusPoints.UnlockPoint(info.pointIndex);
        BonusDispatcher.UnRegisterBonusItem(this);
        if (!Multiplayer.IsMaster || !Multiplayer.InRoom)
            return;

        if (IsMapBonus)
            BonusDispatcher.CountMapBonuses(-1);
        Dispatcher.Send(EventId.BonusDestroyed, new BonusGone(bonusType, Id));
    }

    void Register()
    {
        isRegistered = true;
        BonusDispatcher.RegisterBonusItem(this);
        // The record alone cannot tell point 0 from no point, but every map bonus has one.
        if (IsMapBonus)
            BonusPoints.LockPoint(info.pointIndex);
        SceneObject.Name = $"Bonus_{Id}";
        SceneObject.SetParent(BonusDispatcher.Instance?.SceneObject, keepWorldPose: true);
    }

    void SetHeight()
    {
        if (terrainMask == 0)
            return;

        if (Casts.Ray(SceneObject.Position + Vectors.Up, Vectors.Down, out var ground, GroundSearchDepth, terrainMask))
            SceneObject.Position = ground.Point + levitationHeight * Vectors.Up;
        else
            View.Destroy();
    }

    void SetShadow()
    {
        if (shadow?.Parent is not { } holder)
            return;

        if (GraphicsQuality.Level > 2)
            shadow.IsActive = false;
        else if (Casts.Line(holder.Position + Vectors.Up, holder.Position + Vectors.Down, out var ground, terrainMask))
            shadow.Place(
                ground.Point + shadowCorrectHeight * Vectors.Up,
                Rotations.Between(Vectors.Up, ground.Normal) * Rotations.About(Vectors.Up, holder.Angles.Y)
            );
    }
}

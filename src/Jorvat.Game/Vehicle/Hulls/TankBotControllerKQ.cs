using Jorvat.Game.Battle;
using Jorvat.Game.Bots;
using Jorvat.Game.Presentation;

namespace Jorvat.Game.Vehicle;

/// <summary>The tank of a bot: its controls are the decisions of an AI, which acts on the master's client only.</summary>
public sealed class TankBotControllerKQ : TankControllerKQ
{
    TankBotAI? tankBotAI;

    public override BotAI? BotAI => tankBotAI;
    public override bool FireButtonPressed => tankBotAI?.FireButtonPressed ?? false;
    public override float TurretAxisControl => tankBotAI?.TurretAxisControl ?? 0;
    public override float XAxisControl => tankBotAI?.XAxisControl ?? 0;
    public override float YAxisControl => tankBotAI?.YAxisControl ?? 0;
    public override float XAxisAcceleration => SmoothSteering();
    public override float YAxisAcceleration => SmoothThrottle();
    protected override float ZoomRotationSpeed => RotationSpeed;

    public override void ReanimateBot()
    {
        Install(new TankBotAiAdvanced(this));
        base.ReanimateBot();
    }

    public override void UpdateBotTemplates(VehicleController nativeController)
    {
        if (nativeController is not TankControllerKQ tank)
            return;

        id = tank.id;
        tankGroup = tank.tankGroup;
        data = tank.data;
        (forCam, lookPoint, cameraEndPoint) = (tank.forCam, tank.lookPoint, tank.cameraEndPoint);
        (shotTemplatePath, shellTemplatePath) = (tank.shotTemplatePath, tank.shellTemplatePath);
        (hitTemplatePath, terrainHitTemplatePath) = (tank.hitTemplatePath, tank.terrainHitTemplatePath);
        explosionTemplatePath = tank.explosionTemplatePath;
        shootEffectPoints = tank.shootEffectPoints;
        (engineSound, turretRotationSound, shotSound) = (tank.engineSound, tank.turretRotationSound, tank.shotSound);
        (blowSound, explosionSound, respawnSound) = (tank.blowSound, tank.explosionSound, tank.respawnSound);
        (idleSound, trackSound, collisionSound) = (tank.idleSound, tank.trackSound, tank.collisionSound);
        (rotationSound, accelerationSound) = (tank.rotationSound, tank.accelerationSound);
        (reloadingSound, reverseSound) = (tank.reloadingSound, tank.reverseSound);
        maxSpeed = tank.maxSpeed;
        centerOfMass = tank.centerOfMass;
        continuousFire = tank.continuousFire;
        turretRotationSpeedQualifier = tank.turretRotationSpeedQualifier;
        rotationSpeedQualifier = tank.rotationSpeedQualifier;
        (xAxisAccelerationStep, xAxisInertion) = (tank.xAxisAccelerationStep, tank.xAxisInertion);
        (yAxisAccelerationStep, yAxisInertion) = (tank.yAxisAccelerationStep, tank.yAxisInertion);
        SceneObject.Get<SoundControllerTankKQ>()?.DestroyNow();
    }

    protected override void OnSpawned()
    {
        base.OnSpawned();
        if (HasJoined && !IsMine)
            Install(new DummyTankBotAI(this));
    }

    protected override void OnFrame()
    {
        if (IsBotRunningHere && !IsMine)
        {
            RetireBot();
            Install(new DummyTankBotAI(this));
        }

        if (IsBotRunningHere && IsAvailable)
        {
            tankBotAI?.MyBotUpdate();
            UpdateEffects();
        }
        else if (IsAvailable)
            tankBotAI?.OthersBotUpdate();
        else if (HasJoined && !IsMine)
            MoveClone();
    }

    protected override TurretController GetTurret(VehicleController vehicle, ClipPlayer? shootAnimation) =>
        new TurretBotKQController(vehicle, shootAnimation);

    /// <summary>Bonuses do nothing for a bot; a player's consumables work on it.</summary>
    protected override void EffectItself(VehicleEffect effect, bool inverted)
    {
        if (effect.Source == BonusType.Consumable)
            base.EffectItself(effect, inverted);
    }

    void Install(TankBotAI mind)
    {
        tankBotAI?.OnBotDestroy();
        tankBotAI = mind;
        mind.Init(View.Data is [_, int behaviour, ..] ? (BotDispatcher.BotBehaviours)behaviour : default);
    }
}

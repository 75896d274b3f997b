/*
 * Carries a player's tank set-up over to a bot's controller by plain assignment, field by field,
 * and then removes a sound controller from the bot's object. The source is only read. Nothing
 * lists the fields automatically, so a new one that bots need has to be added here by hand.
 */
using Jorvat.Game.Presentation;
using Jorvat.Game.Vehicle;

namespace Jorvat.Spares.Vehicle;

/// <summary>Makes a bot's tank out of a player's.</summary>
public static class VehicleControllerExtensions
{
    extension(VehicleController vehicle)
    {
        /// <summary>Copies the set-up of a player's tank into a bot's. Other vehicles stay as they are.</summary>
        public void UpdateBotTemplates(VehicleController nativeController)
        {
            // Both casts must succeed before anything is written, so a wrong type or a null on
            // either side leaves the bot untouched rather than half copied.
            if (vehicle is not TankBotControllerKQ bot || nativeController is not TankControllerKQ tank)
                return;

            bot.id = tank.id;
            bot.tankGroup = tank.tankGroup;
            // Nothing is cloned here: where a field holds a reference, bot and tank share that
            // object afterwards, and a change made through one shows in the other.
            bot.data = tank.data;
            bot.forCam = tank.forCam;
            bot.lookPoint = tank.lookPoint;
            bot.cameraEndPoint = tank.cameraEndPoint;
            bot.shotTemplatePath = tank.shotTemplatePath;
            bot.shellTemplatePath = tank.shellTemplatePath;
            bot.hitTemplatePath = tank.hitTemplatePath;
            bot.terrainHitTemplatePath = tank.terrainHitTemplatePath;
            bot.explosionTemplatePath = tank.explosionTemplatePath;
            bot.shootEffectPoints = tank.shootEffectPoints;
            bot.engineSound = tank.engineSound;
            bot.turretRotationSound = tank.turretRotationSound;
            bot.shotSound = tank.shotSound;
            bot.blowSound = tank.blowSound;
            bot.explosionSound = tank.explosionSound;
            bot.respawnSound = tank.respawnSound;
            bot.idleSound = tank.idleSound;
            bot.trackSound = tank.trackSound;
            bot.collisionSound = tank.collisionSound;
            bot.rotationSound = tank.rotationSound;
            bot.accelerationSound = tank.accelerationSound;
            bot.reloadingSound = tank.reloadingSound;
            bot.reverseSound = tank.reverseSound;
            bot.maxSpeed = tank.maxSpeed;
            bot.centerOfMass = tank.centerOfMass;
            bot.continuousFire = tank.continuousFire;
            bot.turretRotationSpeedQualifier = tank.turretRotationSpeedQualifier;
            bot.rotationSpeedQualifier = tank.rotationSpeedQualifier;
            bot.xAxisAccelerationStep = tank.xAxisAccelerationStep;
            bot.xAxisInertion = tank.xAxisInertion;
            bot.yAxisAccelerationStep = tank.yAxisAccelerationStep;
            bot.yAxisInertion = tank.yAxisInertion;
            // The bot's object may lack this component, in which case the step does nothing.
            bot.SceneObject.Get<SoundControllerTankKQ>()?.DestroyNow();
        }
    }
}

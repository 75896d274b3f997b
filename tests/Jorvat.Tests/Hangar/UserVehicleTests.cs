/*
 * Checks how a vehicle's damage follows from its base value, module level and paint, when an
 * ordered module arrives, and which camouflage is worn once a rent has ended. Each test builds its
 * own vehicle and upgrade record in code under Isolated.Run, with no hangar or battle.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using static Jorvat.Game.Data.TankModuleInfos;
using static Jorvat.Game.Data.VehicleInfo;
using static Jorvat.Tests.Backend.ScriptedBackend;

namespace Jorvat.Tests.Hangar;

public class UserVehicleTests
{
    [Fact]
    public void A_level_replaces_the_one_below_and_paint_scales_the_base_value() =>
        Isolated.Run(() =>
        {
            // The module description is static and must be set before the vehicle works out its
            // parameters from it.
            TankModules.cannon = new()
            {
                primaryParameter = VehicleParameter.Damage,
                secondaryParameter = VehicleParameter.Count,
            };
            // Each upgrade holds the whole gain over the base, not a step: level 2 gives 100 + 25
            // = 125, not 135.
            var info = new VehicleInfo { baseDamage = 100, cannonUpgrades = [new(10, 1), new(25, 1), new(45, 1)] };
            var vehicle = new UserVehicle(
                info,
                new(info, new() { [ModuleType.Cannon] = 2 }, ModuleType.Cannon, moduleReadyTime: 50)
            );
            // Paint takes its share from the base of 100, not from the upgraded 125: 125 + 10 + 5
            // = 140.
            var painted = vehicle.GetRealParameters();
            vehicle.ApplyBodykitEffect(painted, new Pattern(new() { damageGain = 0.1f, SwitchMask = true }));
            vehicle.ApplyBodykitEffect(painted, new Decal(new() { damageGain = 0.05f }));
            Assert.Equal(
                (140, 110),
                (painted[VehicleParameter.Damage], vehicle.GetParameters(ModuleType.Cannon, 1)[VehicleParameter.Damage])
            );

            // The module is due at 50. At 49 nothing changes, at 50 level 3 gives 145, and the
            // call at 51 must not raise the level again.
            vehicle.ModuleReceiving(49);
            Assert.Equal(125, vehicle.Damage);
            vehicle.ModuleReceiving(50);
            vehicle.ModuleReceiving(51);
            Assert.Equal((145, 3), (vehicle.Damage, vehicle.GetModuleLevel(ModuleType.Cannon)));
        });

    /// <summary>
    /// Camouflages 1 and 3 have no deathTime and count as ended, while 2 still runs. A fitted 2
    /// stays and nothing is cleared, but with 1 or 0 fitted the ended ones go and 2 is put on.
    /// </summary>
    [Theory]
    [InlineData(1, 2, 1), InlineData(2, 2, 3), InlineData(0, 2, 1)]
    public void An_ended_rent_gives_way_to_the_first_that_is_left(int fitted, int next, int left) =>
        Isolated.Run(() =>
        {
            var record = VehicleUpgrades.FromDictionary(
                Tree("{'ownedCamouflages':[{'id':1},{'id':2,'deathTime':99},{'id':3}]}")
            );
            record.SetCamouflageId(fitted);
            Isolated.Tick();
            new UserVehicle(new(), record).ExpiredCamouflageRemoving();
            Assert.Equal((next, left), (record.CamouflageId, record.OwnedCamouflages.Count));
        });
}

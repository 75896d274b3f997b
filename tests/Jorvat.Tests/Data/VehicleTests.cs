/*
 * Checks what the game does with vehicle data: a catalogue written to JSON and read back, paint
 * found by name, delivery prices and times taken from the module table, and the byte layout of
 * network records. The tests that touch scene objects, the log or the player's profile run inside
 * Run or Isolated.Run; the byte tests only turn records into arrays and back. Most expected values
 * are written out by hand, so a change of rounding, field order or byte order shows up here.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Hangar;
using Jorvat.Game.Tools;
using static Jorvat.Game.Data.TankModuleInfos;
using static Jorvat.Tests.Backend.ScriptedBackend;

namespace Jorvat.Tests.Data;

public class VehicleTests
{
    [Fact]
    public void The_served_catalogue_survives_being_written_and_read() =>
        Run(() =>
        {
            using var rig = new Backend.ScriptedBackend().SignIn();
            var catalogue = new JsonPrefs(GameData.vehiclesDataStorage);
            SceneObject
                .Create("Modules")
                .Add<TankModuleInfos>()
                .LoadFromDictionary(catalogue.ValueObjectDict("modules/0"));
            VehicleInfo served = new(),
                copy = new();
            served.LoadFromDictionary(catalogue.ValueObjectDict("tanks/0"));
            // The copy is built from JSON text, not from the dictionary itself, so a field that is
            // lost or changes on the way shows as a difference in the parameters below.
            copy.LoadFromDictionary(Tree(served.ToDictionary().ToJsonString()));
            var best = VehicleUpgrades.FromDictionary(
                Tree(VehicleUpgrades.GetFullModuleUpgrades(served).ToDictionary().ToJsonString())
            );
            Assert.Equal(
                new UserVehicle(served, best).GetRealParameters(),
                new UserVehicle(copy, best).GetRealParameters()
            );
            // Two vehicles with empty upgrades would also be equal above; damage over the base
            // value proves that the upgrades survived their own trip.
            Assert.True(new UserVehicle(copy, best).Damage > served.baseDamage);

            // A record with nothing but an id is refused as a whole: the copy keeps its old id,
            // and exactly one error is logged, or Single throws.
            copy.LoadFromDictionary(Tree("{'id':77}"));
            Assert.Equal(served.id, copy.id);
            Assert.Contains("Skipped vehicle 77", Isolated.TakeErrors().Single());
        });

    [Fact]
    public void The_import_finds_paint_by_its_name_and_a_bad_record_costs_only_itself() =>
        Isolated.Run(() =>
        {
            string[] names = ["17_camo", "camo_18", "19_camo"];
            Paint[] paints = [.. names.Select(name => SceneObject.Create(name).Add<Paint>())];
            // The record for 19 comes first and fails, yet 17 and 18 still load. The second 17
            // leaves position 1 in place, and no paint carries the number 5.
            var records =
                "{'id':19,'pricesToGroups':[{}]},{'id':17,'position':1},{'id':17},{'id':5},{'id':18,'position':2}";
            HelpTools.ImportComponentsBodykitInEditor(paints, Tree($"{{'patterns':[{records}]}}"), "patterns");
            Assert.Equal(
                [(true, 1), (true, 2), (false, 0)],
                paints.Select(paint => (paint.isLoadedFromServer, paint.position))
            );
            Assert.Equal((2, 1), (Isolated.TakeErrors().Length, Isolated.TakeWarnings().Length));
        });

    [Fact]
    public void Deliveries_are_priced_and_repaired_from_the_table() =>
        Isolated.Run(() =>
        {
            SceneObject
                .Create("Modules")
                .Add(new TankModuleInfos { inventionTime = [10, 60, 240], speedupPrices = [5, 20, 60] });
            // The price uses the rate of the first row that is long enough, or of the last row,
            // rounded and at least 1. So 11 costs 11 * 20 / 60 = 3.67, which gives 4, less than
            // the 5 for 10; 61 gives 61 * 60 / 240 = 15.25, so 15; and 1000 gives 250.
            Assert.Equal([1, 1, 5, 4, 15, 250], new[] { -1, 0.5f, 10, 11, 61, 1000 }.Select(GetQuickDeliveryPrice));

            ProfileInfo.vehicleUpgrades = new()
            {
                [1] = Awaiting(ModuleType.Cannon, 0),
                [2] = Awaiting(ModuleType.Cannon, 3),
                [3] = Awaiting(ModuleType.None, 0),
            };
            ProfileInfo.RepairModuleReadyTimes();
            // The table is in minutes and ready times are in seconds: level 0 gives 10 * 60 = 600.
            // Level 3 lies past the three rows and takes the last, 240 * 60 = 14,400. With no
            // module on its way, the time stays as it was.
            Assert.Equal(
                [600, 14_400, 1e9],
                ProfileInfo.vehicleUpgrades.Values.Select(vehicle => vehicle.moduleReadyTime)
            );

            static VehicleUpgrades Awaiting(ModuleType type, int level) =>
                new(1, 0, new() { [ModuleType.Cannon] = level }, type, 1e9, 0, 0);
        });

    [Fact]
    public void Records_have_their_byte_forms()
    {
        var tank = new TankData
        {
            playerId = 1,
            playerName = "Ann",
            country = "я",
            speed = 1.5f,
            vip = true,
            takenDamageRatio = 2,
        };
        (byte[] Bytes, string Hex, Func<byte[], byte[]?> Again)[] cases =
        [
            (
                TankData.Serialize(tank),
                $"00000001 {Zeros(1)} 00000003 416E6E 00000002 D18F {Zeros(4)} 3FC00000 {Zeros(12)} 00000001 {Zeros(3)} 40000000 {Zeros(2)}",
                Again(TankData.Deserialize, TankData.Serialize)
            ),
            (
                BonusItem.BonusInfo.Serialize(new(5, 0, 1, 2)),
                "00000005 000000000000F03F 00000002",
                Again(BonusItem.BonusInfo.Deserialize, BonusItem.BonusInfo.Serialize)
            ),
            (
                BonusItem.BonusInfo.Serialize(new(5, 3, 1, 2)),
                "00000005 000000000000F03F 00000002 00000003",
                Again(BonusItem.BonusInfo.Deserialize, BonusItem.BonusInfo.Serialize)
            ),
            (
                PlayerDisconnectInfo.Serialize(new(7, 1.5f, 1)),
                "00000007 3FC00000 00000001",
                Again(PlayerDisconnectInfo.Deserialize, PlayerDisconnectInfo.Serialize)
            ),
            (
                RoomCountryInfo.Serialize(new("de", 3)),
                "00000003 02000000 6465",
                Again(RoomCountryInfo.Deserialize, RoomCountryInfo.Serialize)
            ),
        ];
        foreach (var (bytes, hex, again) in cases)
        {
            Assert.Equal(hex.Replace(" ", ""), Convert.ToHexString(bytes));
            Assert.Equal(bytes, again(bytes));
            // Nine bytes reach past the optional last int of BonusInfo; cutting only four would
            // leave its valid shorter form. The shortest record here has ten bytes, so one is
            // still left.
            Assert.Null(again(bytes[..^9]));
        }

        static string Zeros(int fields) => new('0', fields * 8);
        static Func<byte[], byte[]?> Again<T>(Func<byte[], T?> read, Func<T, byte[]> write) =>
            bytes => read(bytes) is { } record ? write(record) : null;
    }

    [Theory]
    [InlineData(0x7F), InlineData(0xFF)]
    public void A_vehicle_record_with_a_forged_count_is_dropped(byte highByteOfNameLength)
    {
        var bytes = TankData.Serialize(new TankData());
        // Two four-byte fields come first, so byte 8 is the high byte of the name's length. 0x7F
        // makes that length more than two billion, and 0xFF makes it negative.
        bytes[8] = highByteOfNameLength;
        Assert.Null(TankData.Deserialize(bytes));
    }

    sealed class Paint : BodykitInEditor;
}

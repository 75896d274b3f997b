/*
 * Applies timed effects to one vehicle and checks that its values and the time left are the same
 * on both clients. The owner joins second, which makes its vehicle Tank(2), and effects always
 * start in the owner's client through Apply. The first test runs through kinds of parameters one
 * at a time, each back to its old value before the next. The second is one long story: its numbers
 * build on the damage, time and effects left by the steps before, so a changed wait or duration
 * shifts the later ones.
 */
using Jorvat.Game.Battle;
using Jorvat.Game.Hud;
using Jorvat.Game.Vehicle;
using static Jorvat.Game.Vehicle.VehicleEffect;
using static Jorvat.Tests.Vehicle.FiringRange;

namespace Jorvat.Tests.Vehicle;

public class VehicleEffectTests
{
    [Fact]
    public void An_effect_acts_once_on_every_client_and_leaves_the_value_as_it_found_it()
    {
        using var range = new FiringRange();
        range.Join(0, 0);
        var owner = range.Join(10, 0);
        range.Bed.Network.Delay = TimeSpan.FromMilliseconds(100);
        // An effect of duration 0 stays for good and gives the later case a known base: 75 * 1.5 =
        // 112.5, which has to come out as the whole number 112.
        owner.Do(() => Apply(ParameterType.Attack, ModifierType.Exact, 75, duration: 0));
        range.Bed.Pass(0.6);

        (ParameterType, ModifierType, float, Func<float, float>)[] cases =
        [
            (ParameterType.RoF, ModifierType.Product, 2, before => before * 2),
            (ParameterType.Attack, ModifierType.Product, 1.5f, _ => 112),
            (ParameterType.Speed, ModifierType.Product, 0, _ => 0),
            (ParameterType.Speed, ModifierType.Exact, 33, _ => 33),
            (ParameterType.MaxArmor, ModifierType.Sum, 50, before => before + 50),
            (ParameterType.Regeneration, ModifierType.Sum, 5, _ => 5),
            (ParameterType.IRCMRoF, ModifierType.Sum, 3, before => before + 3),
        ];
        foreach (var (type, modifier, value, expected) in cases)
            Check(type, modifier, value, expected);

        // The effect lasts one second. The reading after 0.6 seconds falls within it despite the
        // delay, the one after 1.6 seconds comes when it is over. The type is part of the compared
        // pairs so that a failure names it.
        void Check(ParameterType type, ModifierType modifier, float value, Func<float, float> expected)
        {
            var before = range.Agreed(Reader(type));
            owner.Do(Applier(type, modifier, value));
            range.Bed.Pass(0.6);
            Assert.Equal((type, expected(before)), (type, range.Agreed(Reader(type))));
            range.Bed.Pass(1);
            Assert.Equal((type, before), (type, range.Agreed(Reader(type))));
        }

        static Func<float> Reader(ParameterType type) => () => Tank(2).GetParameterForCalc(type);
        static Action Applier(ParameterType type, ModifierType modifier, float value) =>
            () => Apply(type, modifier, value, 1);
    }

    [Fact]
    public void Effects_lengthen_and_replace_each_other_alike_on_every_client()
    {
        using var range = new FiringRange();
        range.Join(0, 0);
        var owner = range.Join(10, 0);
        var speed = owner.Get(() => Own.Speed);

        // The effects of one use share one end, a second use adds its time once, and a repair in it is not undone.
        owner.Do(() => Own.AnnounceDamage(500, 1, ShellType.Usual, default));
        owner.Do(UseKit);
        range.Bed.Pass(2);
        // Three effects of 10 seconds are left with 8 each; the repair has no duration and leaves
        // no entry.
        Assert.Equal("8 8 8", range.Agreed(SecondsLeft));
        owner.Do(UseKit);
        range.Bed.Pass(1);
        // The second kit adds its 10 seconds once, so 8 + 10 - 1 = 17, while the speed stays
        // doubled and does not become four times as high.
        Assert.Equal(("17 17 17", speed * 2), range.Agreed(() => (SecondsLeft(), Tank(2).Speed)));

        // A bonus on one of its parameters ends the whole cell and inherits its time.
        owner.Do(() => Apply(ParameterType.Speed, ModifierType.Product, 1.5f, duration: 4));
        range.Bed.Pass(1);
        // The 17 seconds left and the 4 new ones, less the one that passed, make 20, now in a
        // single effect.
        Assert.Equal(("20", speed * 1.5f), range.Agreed(() => (SecondsLeft(), Tank(2).Speed)));
        // Of the 500 damage each of the two kits repaired 100, and the end of their effects takes
        // none of it back.
        Assert.Equal(300, range.Agreed(() => Tank(2).MaxArmor - Tank(2).Armor));

        // A jammer ends the bonus too, but keeps to its own time.
        owner.Do(() => Apply(ParameterType.Speed, ModifierType.Product, 0.5f, duration: 6, consumableId: 8));
        range.Bed.Pass(1);
        // Only its own 6 seconds count, less the one that passed, and its half applies to the
        // plain speed, not to the boosted one.
        Assert.Equal(("5", speed / 2), range.Agreed(() => (SecondsLeft(), Tank(2).Speed)));

        // Regeneration ticks at once and then each second, and is no hit.
        owner.Do(() => Apply(ParameterType.Regeneration, ModifierType.Sum, 10, duration: 2.5f));
        range.Bed.Pass(4);
        // In 2.5 seconds there are ticks at 0, 1 and 2, so 3 * 10 = 30 of the missing 300 come
        // back.
        Assert.Equal(270, range.Agreed(() => Tank(2).MaxArmor - Tank(2).Armor));
        // The one hit is the damage of 500 at the start.
        Assert.Equal(1, owner.Get(() => BattleStatisticsManager.BattleStats["TakenHits"]));

        owner.Do(() => Own.AnnounceDamage(Own.Armor, 1, ShellType.Usual, default));
        range.Bed.Pass(1);
        Assert.Equal(("", speed), range.Agreed(() => (SecondsLeft(), Tank(2).Speed)));

        static void UseKit()
        {
            foreach (var type in (ParameterType[])[ParameterType.Speed, ParameterType.RoF, ParameterType.Attack])
                Apply(type, ModifierType.Product, 2, duration: 10, consumableId: 4);
            Apply(ParameterType.Armor, ModifierType.Sum, 100, duration: 0, consumableId: 4);
        }

        // Rounding to whole seconds hides the small differences in time between the clients.
        static string SecondsLeft() =>
            string.Join(' ', Tank(2).effects.Values.Select(effect => MathF.Round(effect.Remain)));
    }

    /// <summary>
    /// An id below 0 stands for a bonus picked up, any other for a consumable. Effects with the
    /// same id, like the three of a kit, form one cell.
    /// </summary>
    static void Apply(ParameterType type, ModifierType modifier, float value, float duration, int consumableId = -1)
    {
        var source = consumableId < 0 ? BonusType.Boost : BonusType.Consumable;
        Own.ApplyEffect(new(-1, type, modifier, value, duration, 0, source, IECell.IEIcon.Boost, consumableId));
    }
}

/*
 * Builds the plate that floats over another vehicle, with its name, flag, armour bar, chat
 * message, award and damage figure. All makes one group whose TankIndicators gets Build as a
 * template, so that plates can be made as vehicles need them. Build makes the parts first, then
 * nests them in groups, and last adds the TankIndicator, which keeps references to both.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Hud;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Ui;
using Jorvat.Scenes.Ui;

namespace Jorvat.Scenes.Hud;

/// <summary>The plates over the other vehicles.</summary>
static class OverheadPlate
{
    /// <summary>
    /// The left end of the armour bar, which is -2 * -70 = 140 wide. Flag and clan start here, and
    /// the avatar and the consumable are placed from it too, just outside the bar's two ends.
    /// </summary>
    const float Left = -70;

    public static SceneObject All() =>
        Kit.Group("TankIndicators")
            .OnLayer(DrawLayer.Markers)
            .With(new TankIndicators { tankIndicatorTemplate = new(Build) });

    static TankIndicator Build()
    {
        var flag = Kit.Picture(GameData.UNKNOWN_FLAG_NAME, 27, 18).Aligned(Anchor.MiddleLeft).At(Left, 32);
        var name = BattleHud.Name("Name", Theme.Strong).Shadowed().Aligned(Anchor.MiddleLeft).At(Left + 38, 32);
        var clan = BattleHud
            .Name("Clan", Theme.Caption)
            .Tinted(Theme.Gold)
            .Shadowed()
            .Aligned(Anchor.MiddleLeft)
            .At(Left, 64);
        // Each pill hangs on its label and stretches with it, and the order of -1 puts it behind
        // the letters.
        foreach (var label in (Label[])[name, clan])
            label.Holding(Kit.Sprite("pill").Tinted(Theme.Shade).Stretch(-6, 1).Adjust(back => back.Order = -1));
        var bar = Kit.Progress("Armor", -2 * Left, Theme.Enemy, 13).At(0, 8);
        var picture = Kit.Sprite("white", 42, 42).Hidden();
        var avatar = Kit.Group("Avatar", picture).At(Left - 28, 22).Add(new Avatar { avatarTexture = picture });
        var killer = Kit.Icon("killerIcon", 30).Aligned(Anchor.MiddleLeft).At(0, 32);
        var award = Kit.Amount("gold", out _, out var amount).Pad(10, 2).Backed("pill", Theme.Shade).At(0, 72);
        var speech = Kit.Row(Kit.Text("Message", style: Theme.Strong).As(out var message))
            .Pad(16, 6)
            .Backed("plate", Theme.Shade)
            .At(0, 118);
        var consumable = Kit.Icon("consumable_repair_square", 48).At(-Left + 32, -12);
        var damage = Kit.Text("Damage", style: Theme.Title).Tinted(Theme.Gold).Shadowed().At(70, 0);

        var content = Kit.Group("Content", flag, name, clan, bar, avatar, killer, award, speech, consumable);
        var over = Kit.Group("Over", content);
        // The damage figure stays outside Over and Content, so that hiding or scaling those leaves
        // it alone. It also has a drawing order of its own.
        var muzzle = Kit.Group("Muzzle", damage).OnLayer(DrawLayer.Markers, 1);
        var wrapper = Kit.Group("Wrapper", over, muzzle);
        var plate = Kit.Group("Plate", wrapper);
        // The bar must have a sliced filler, because its colour element is attached there; the
        // exclamation mark checks nothing at run time.
        return plate.Add(
            new TankIndicator
            {
                wrapper = wrapper,
                wrapperTankIndicator = over,
                content = content,
                depth = over.Add<DrawGroup>(),
                wrapperPopupDamage = muzzle,
                playerName = name,
                clanName = clan,
                awardGroup = award.SceneObject,
                lblAward = amount,
                lblPopupDamage = damage,
                chatMessage = message,
                chatMessageWrapper = speech.SceneObject,
                progressBar = bar,
                flag = plate.Add(new IndicatorFlag { sprFlag = flag }),
                avatar = avatar,
                sprKillerAim = killer,
                usedConsumableSprite = consumable,
                usedConsumableWrapper = consumable.SceneObject,
                conditionHelper = plate.Add(
                    SideColours(
                        name.SceneObject.Add<TextMeshElement>(),
                        bar.fillerSliced!.SceneObject.Add<SpriteElement>()
                    )
                ),
                minScaleRatio = 0.7f,
            }
        );
    }

    /// <summary>
    /// The order of the colours is the order of the states: 0 is the friend's, 1 the enemy's. Each
    /// state holds both name and bar, so the two change together.
    /// </summary>
    static ConditionHelper SideColours(InterfaceElementBase name, InterfaceElementBase bar) =>
        new()
        {
            states =
            [
                .. new[] { Theme.Friend, Theme.Enemy }.Select(color => new ElementStateArray([
                    new(name, new(color)),
                    new(bar, new(color)),
                ])),
            ],
        };
}

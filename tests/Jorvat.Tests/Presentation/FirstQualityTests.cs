/*
 * Joins one client to a test bed, with or without a graphics card, reads the quality level in the
 * main menu and then looks at the materials in a battle.
 */
using Jorvat.Game.Presentation;
using Jorvat.Game.Ui;
using Jorvat.Playtest;

namespace Jorvat.Tests.Presentation;

public class FirstQualityTests
{
    [Theory]
    [InlineData(true, 4), InlineData(false, 2)]
    public void A_desktop_starts_at_the_highest_level_only_with_a_graphics_card_and_wears_maps_there(
        bool hasCard,
        int level
    )
    {
        using var bed = new Testbed();
        var client = bed.Join(new() { HasGraphicsCard = hasCard }).Play("until page MainMenu wait 5");
        Assert.Equal((level, level), client.Get(() => (Settings.GraphicsLevel, GraphicsQuality.Level)));
        client.Play("battle 701 Deathmatch wait 3");
        // A Wear value above zero counts as wearing maps. One scenery renderer and one
        // Rotateobject are asked, so level 4 must reach both and level 2 neither.
        Assert.Equal(
            (hasCard, hasCard),
            client.Get(() =>
                (
                    SceneryRenderer.All[0].Material.GetFloat(MaterialKeys.Wear) > 0,
                    Stage
                        .Find<Rotateobject>()!
                        .SceneObject.Require<MeshRenderer>()
                        .SharedMaterial!.GetFloat(MaterialKeys.Wear) > 0
                )
            )
        );
    }
}

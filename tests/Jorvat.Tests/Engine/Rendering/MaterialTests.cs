/*
 * Checks how renderers share, copy and override materials, and how a quality level resets the
 * graphics switches. The first two tests set up a material, reach it through a renderer and then
 * compare the two sides. The last one overwrites static GraphicsQuality values first and expects
 * the chosen preset to replace them.
 */
using static Jorvat.Tests.Isolated;

namespace Jorvat.Tests.Engine;

public class MaterialTests
{
    [Fact]
    public void Painting_own_materials_touches_neither_the_shared_ones_nor_a_stored_list() =>
        Run(() =>
        {
            var shared = new Material { Name = "Hull", Color = Color.Green };
            var renderer = new MeshRenderer { SharedMaterial = shared };
            // Copying the renderer's own material gives a green one that the renderer does not
            // hold, so later paint on it can only come through the assigned array.
            Material[] unpainted = [renderer.Material!.Copy()];

            foreach (var paint in new[] { Color.Red, Color.Blue })
            {
                renderer.Materials = unpainted;
                renderer.Materials[0]!.Color = paint;
                // The name must carry one suffix in the second round too, not gain another with
                // each assignment.
                Assert.Equal(
                    (paint, "Hull (Instance)"),
                    (renderer.SharedMaterial!.Color, renderer.SharedMaterial.Name)
                );
            }

            Assert.Equal((Color.Green, Color.Green), (shared.Color, unpainted[0].Color));
            Assert.Same(renderer.Material, renderer.Material);
        });

    [Fact]
    public void An_override_outlives_a_swap_and_leaves_other_renderers_alone() =>
        Run(() =>
        {
            var swapped = new Material();
            MeshRenderer marked = new(),
                other = new() { SharedMaterial = swapped };
            marked.Overrides.SetFloat(MaterialKeys.Outline, 1);
            marked.SharedMaterial = swapped;

            // Read through the other renderer the same material gives 0, so this 1 can only come
            // from the override set before the swap.
            Assert.Equal(1, marked.SourceOf(MaterialKeys.Outline, swapped).GetFloat(MaterialKeys.Outline));
            Assert.Equal(0, other.SourceOf(MaterialKeys.Outline, swapped).GetFloat(MaterialKeys.Outline));
        });

    [Fact]
    public void Setting_a_quality_level_puts_back_its_own_switches() =>
        Run(() =>
        {
            (GraphicsQuality.ShadowDistance, GraphicsQuality.LodBias) = (400, 9);
            // Level 99 lies beyond the presets and must end up as 4.
            GraphicsQuality.Level = 99;
            var ultra = GraphicsQuality.Presets[4];
            Assert.Equal(
                (4, ultra.ShadowDistance, ultra.LodBias),
                (GraphicsQuality.Level, GraphicsQuality.ShadowDistance, GraphicsQuality.LodBias)
            );
        });
}

/*
 * Pins down the conventions of the rotation helpers: random rotations are taken apart and rebuilt,
 * and fixed cases settle the signs of the axes and of truncation.
 */
using CsCheck;

namespace Jorvat.Tests.Engine;

public class RotationTests
{
    /// <summary>
    /// Whole degrees with both ends included, so looking straight up or down can come up, where the
    /// turns about y and z fall together.
    /// </summary>
    static readonly Gen<Quaternion> AnyRotation = Gen.Select(
        Gen.Int[-90, 90],
        Gen.Int[0, 360],
        Gen.Int[0, 360],
        (x, y, z) => Rotations.Euler(x, y, z)
    );

    /// <summary>
    /// Rotations are compared by the angle between them, as different sets of angles can describe
    /// the same one.
    /// </summary>
    [Fact]
    public void Angles_and_axes_give_the_rotation_back() =>
        AnyRotation.Sample(
            rotation =>
                Rotations.Angle(rotation, Rotations.Euler(rotation.ToEuler())) < 0.1f
                && Rotations.Angle(rotation, Rotations.Look(rotation.Turn(Vectors.Forward), rotation.Turn(Vectors.Up)))
                    < 0.1f,
            iter: 2000
        );

    [Fact]
    public void The_world_is_left_handed_with_z_forward()
    {
        Assert.True(Vectors.NearlyEqual(Vectors.Right, Rotations.Euler(0, 90, 0).Turn(Vectors.Forward)));
        Assert.True(Vectors.NearlyEqual(Vectors.Down, Rotations.Euler(90, 0, 0).Turn(Vectors.Forward)));
        Assert.Equal(90, Vectors.SignedAngle(Vectors.Forward, Vectors.Right, Vectors.Up), 0.001f);
        // Between opposite directions any perpendicular axis would do, so a half turn has to be
        // picked, not computed from a cross product of zero.
        Assert.True(Vectors.NearlyEqual(Vectors.Down, Rotations.Between(Vectors.Up, Vectors.Down).Turn(Vectors.Up)));
    }

    /// <summary>
    /// Infinity gives int.MinValue, not the int.MaxValue of a saturating conversion.
    /// </summary>
    [Theory]
    [InlineData(2.9, 2), InlineData(-2.9, -2), InlineData(double.PositiveInfinity, int.MinValue)]
    public void Truncation_goes_towards_zero(double value, int whole) => Assert.Equal(whole, Maths.Truncate(value));
}

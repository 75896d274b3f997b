namespace Jorvat.Spares.Presentation;

/// <summary>An engine loop and the band of speeds in which it is heard: fully from normMin to normMax.</summary>
public sealed class VehicleSoundItem
{
    public string name = " ";
    public AudioClip? clip;
    public float min,
        normMin,
        normMax,
        max;
    public bool usePitch;
    public float pitchMin = 1,
        pitchNormMin = 1,
        pitchNormMax = 1,
        pitchMax = 1;

    public void UsePitch(bool use) => usePitch = use;

    public float WeightAt(float speed) =>
        speed < min || speed > max ? 0
        : speed < normMin ? (speed - min) / (normMin - min)
        : speed > normMax ? (max - speed) / (max - normMax)
        : 1;
}

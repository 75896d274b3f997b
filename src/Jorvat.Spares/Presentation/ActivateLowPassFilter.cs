namespace Jorvat.Spares.Presentation;

/// <summary>Marks a volume and names the sources that belong to it. It does not act on them.</summary>
public sealed class ActivateLowPassFilter : Component
{
    public List<AudioSource> filtres = [];
}

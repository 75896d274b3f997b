namespace Jorvat.Spares.Foundation;

/// <summary>Channel 6 of the logger.</summary>
public sealed class DT6 : TraceChannel<DT6>
{
    protected override int Number => 6;
}

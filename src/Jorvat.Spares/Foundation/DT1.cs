namespace Jorvat.Spares.Foundation;

/// <summary>Channel 1 of the logger.</summary>
public sealed class DT1 : TraceChannel<DT1>
{
    protected override int Number => 1;
}

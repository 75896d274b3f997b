namespace Jorvat.Spares.Foundation;

/// <summary>Channel 2 of the logger.</summary>
public sealed class DT2 : TraceChannel<DT2>
{
    protected override int Number => 2;
}

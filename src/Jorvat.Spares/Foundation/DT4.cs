namespace Jorvat.Spares.Foundation;

/// <summary>Channel 4 of the logger.</summary>
public sealed class DT4 : TraceChannel<DT4>
{
    protected override int Number => 4;
}

namespace Jorvat.Spares.Foundation;

/// <summary>Channel 5 of the logger.</summary>
public sealed class DT5 : TraceChannel<DT5>
{
    protected override int Number => 5;
}

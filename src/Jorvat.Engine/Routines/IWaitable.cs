namespace Jorvat.Engine.Routines;

/// <summary>Something that a routine can yield: it is asked once a frame until it is done.</summary>
public interface IWaitable
{
    bool IsDone { get; }
}

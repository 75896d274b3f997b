namespace Jorvat.Spares.Platform;

/// <summary>Adds a way to pay to a store.</summary>
public interface IStoreModule
{
    void Configure();
}

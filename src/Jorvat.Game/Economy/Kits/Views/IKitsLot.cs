namespace Jorvat.Game.Economy;

/// <summary>A view of a kit.</summary>
public interface IKitsLot<in T>
{
    /// <summary>Redraws the view; it goes on showing its own kit.</summary>
    void UpdateDataModel(T model);
}

namespace Jorvat.Game.Platform;

/// <summary>One payment, with the store's signed word for it if there is one.</summary>
public sealed record Revenue(double Price, string Currency, long? Quantity, string ProductId, Revenue.Proof? Receipt)
{
    public sealed record Proof(string Data, string Signature);
}

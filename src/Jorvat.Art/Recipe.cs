using Jorvat.Engine.Assets;

namespace Jorvat.Art;

/// <summary>How one bundle is made.</summary>
/// <param name="Bundle">Its name, in lower case.</param>
/// <param name="Sources">
/// The files and folders of this project that its generator uses. It is baked again when one of them changes.
/// </param>
sealed record Recipe(string Bundle, string[] Sources, Action<BundleWriter> Fill)
{
    /// <summary>The bundles that must be open before this one is used.</summary>
    public string[] Needs { get; init; } = [];
}

using Jorvat.Game.Ui;

namespace Jorvat.Spares.Ui;

/// <summary>Loads a picture by its resource path, and lets go of it while it is hidden.</summary>
public sealed class SpriteFromResources : SpriteLoader
{
    static Texture? whiteSquare;

    public override void SetTexture(string texName) => Show(this.texName = texName);

    protected override void OnDisabled()
    {
        sprFromTex.Texture = whiteSquare ??= Resources.Load<Texture>("Common/white");
        Resources.ReleaseUnused().Forget();
    }
}

/*
 * Builds a resource path from the current interface, the asset variant and the name, and on a
 * repeated name only shows the sprite again.
 */
using Jorvat.Game.Data;

namespace Jorvat.Game.Ui;

/// <summary>Loads a picture from the edition's texture folder, once for each name.</summary>
public sealed class SpriteFromRes : SpriteLoader
{
    /// <summary>
    /// Tells a first load from a repeat when texName already holds the wanted name.
    /// </summary>
    bool _textureNotCreatedYet = true;

    public override void SetTexture(string texName)
    {
        if (!_textureNotCreatedYet && texName == this.texName)
        {
            sprFromTex.SceneObject.IsActive = true;
            return;
        }
        _textureNotCreatedYet = false;
        this.texName = texName;
        Show($"{GameData.CurInterface}/Textures/{UiCamera.AssetVariant}/{texName}");
    }

    protected override void OnDisabled() => sprFromTex.SceneObject.IsActive = false;
}

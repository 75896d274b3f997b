using Jorvat.Game.Backend;

namespace Jorvat.Game.SocialNetworks;

/// <summary>Uploads a picture. This is no method of VK's: it goes to the given address, without the token.</summary>
public sealed class VKRequestUploadFileToWall : VKRequest<VKRequestUploadFileToWall.UploadPhotoToWallResult>
{
    public override string Method => "";
    public Texture? Image { get; set; }
    public string UploadURL { get; set; } = "";

    public override void Execute()
    {
        if (Image is null || UploadURL == "")
        {
            Log.Error(
                Image is null
                    ? "[VKRequestUploadFileToWall] Can't work without file!"
                    : "[VKRequestUploadFileToWall] Can't work without UploadURL!"
            );
            return;
        }
        var file = Image.ToJpeg();
        Log.Info($"Upload image: {file.Length} bytes");
        var form = new MultipartForm().AddFile("photo", "file.jpg", "multipart/form-data", file);
        Send(EngineWebRequestWrapper.PostRequest(UploadURL, form));
    }

    // The receipt is the answer itself, and not a member of it.
    protected override Action ParseResponse(string response)
    {
        var answer = VKJson.Object(Json.Parse(response));
        return answer.ContainsKey("error") ? () => Fail(response) : Accept(answer);
    }

    protected override UploadPhotoToWallResult Read(object? response) => new(VKJson.Object(response));

    /// <summary>The upload server's receipt.</summary>
    public sealed class UploadPhotoToWallResult(Dictionary<string, object?> data)
    {
        public int Server { get; } = data.Number("server");
        public string Hash { get; } = data.Text("hash");
        public string PhotoJson { get; } = data.Text("photo");
    }
}

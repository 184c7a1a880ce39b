using System.Net.Http;
using Quillamar.Caches;

namespace Quillamar.RemoteServicesToolkit;

/// <summary>A picture that may still be on its way. One that is kept here is there at once.</summary>
public interface ITextureDownloadRequest : IPollableRequest
{
    /// <summary>Null while it is on its way, and if there is none.</summary>
    Picture? Texture { get; }
}

public abstract class TextureRequest : PollableRequest<Picture>, ITextureDownloadRequest
{
    public abstract Picture? Texture { get; }
    public override Picture? Current => Texture;
}

public interface IIconTextureDownloadService<in T> where T : IRemoteIconSet
{
    ITextureDownloadRequest GetIconTexture(T iconSet, bool preferSmallerVersion);
}

/// <param name="rootUrl">Where pictures lie that don't say so themselves.</param>
public sealed class IconTextureTextureDownloadService<T>(ICache<Picture, byte[], RemoteIcon>? textureCache, string rootUrl) : IIconTextureDownloadService<T>
    where T : IRemoteIconSet
{
    private const float timeout = 10;

    /// <summary>Several cards may show one picture, whose file then comes once for all of them.</summary>
    private readonly Dictionary<string, Task<byte[]?>> deliveries = [];

    public ITextureDownloadRequest GetIconTexture(T iconSet, bool preferSmallerVersion) =>
        new TextureDownloadRequest(preferSmallerVersion ? iconSet.SmallIcon : iconSet.Icon, textureCache, rootUrl, deliveries);

    private static async Task<byte[]?> Receive(string url) =>
        await Web.Ask(HttpMethod.Get, url, seconds: timeout) is { IsSuccess: true } answer ? await PictureFile.Fit(answer.Body) : null;

    private sealed class TextureDownloadRequest(RemoteIcon toDownload, ICache<Picture, byte[], RemoteIcon>? textureCache, string rootUrl,
        Dictionary<string, Task<byte[]?>> deliveries) : TextureRequest
    {
        private readonly string url = toDownload.Url.StartsWith("http") ? toDownload.Url : $"{rootUrl}/{toDownload.Url}";
        private Task<byte[]?>? delivery;
        private Picture? texture;
        private bool done, cacheCheckDone = textureCache == null;

        public override Picture? Texture
        {
            get
            {
                if (texture != null || cacheCheckDone) return texture;
                cacheCheckDone = true;
                done = toDownload.Checksum == "" || Kept();
                return texture;
            }
        }

        public override bool Advance()
        {
            if (Texture != null || done) return false;
            // Since this card last looked, another may have fetched it.
            if (delivery == null && Kept()) return true;
            delivery ??= Fetch();
            if (!delivery.IsCompleted) return true;
            byte[]? file = delivery.Result;
            // From now on the picture is kept elsewhere, and whoever still waits for the file has it.
            deliveries.Remove(url);
            delivery = null;
            done = true;
            if (!Kept() && file != null && !Kept(file)) texture = Picture.Of(file);
            return true;
        }

        private Task<byte[]?> Fetch() => deliveries.TryGetValue(url, out var running) ? running : deliveries[url] = Task.Run(() => Receive(url));

        /// <summary>A file that has been damaged counts as missing, and without a disk pictures are shown all the same.</summary>
        private bool Kept(byte[]? fresh = null)
        {
            if (textureCache == null) return false;
            try
            {
                if (fresh != null) textureCache.Add(toDownload, fresh);
                return textureCache.TryGet(toDownload, out texture) && texture != null;
            }
            catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"The picture {toDownload.Url} cannot be kept: {refusal.Message}");
                return false;
            }
        }
    }
}

/// <summary>Knows pictures that ship with the game, for when the others cannot be had.</summary>
public sealed class IconTextureDownloadServiceFallbackDecorator<T>(IIconTextureDownloadService<T> decoratee, IReadCache<Picture, T> embeddedFallbackCache,
    Func<bool> isReachable)
    : IIconTextureDownloadService<T> where T : IRemoteIconSet
{
    public ITextureDownloadRequest GetIconTexture(T iconSet, bool preferSmallerVersion) => isReachable()
        ? new FallbackDownloadRequest(decoratee.GetIconTexture(iconSet, preferSmallerVersion), () => BuiltIn(iconSet))
        : new ReturnTextureRequest(BuiltIn(iconSet));

    private Picture? BuiltIn(T iconSet) => embeddedFallbackCache.TryGet(iconSet, out var picture) ? picture : null;

    private sealed class FallbackDownloadRequest(ITextureDownloadRequest decoratee, Func<Picture?> builtIn) : TextureRequest
    {
        private Picture? texture;

        public override Picture? Texture => texture ?? decoratee.Texture;

        public override bool Advance()
        {
            if (decoratee.Advance()) return true;
            texture ??= decoratee.Texture ?? builtIn();
            return false;
        }

        public override void Reset() => decoratee.Reset();
        public override void Dispose() => decoratee.Dispose();
    }

    private sealed class ReturnTextureRequest(Picture? texture) : TextureRequest
    {
        public override Picture? Texture => texture;
        public override bool Advance() => false;
    }
}

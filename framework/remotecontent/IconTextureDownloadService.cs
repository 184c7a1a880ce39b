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

    private readonly Dictionary<string, Delivery> deliveries = [];

    public ITextureDownloadRequest GetIconTexture(T iconSet, bool preferSmallerVersion) =>
        new TextureDownloadRequest(preferSmallerVersion ? iconSet.SmallIcon : iconSet.Icon, textureCache, Fetch);

    // Several cards may show one picture, which then comes once for all of them.
    private Delivery Fetch(string url)
    {
        if (!url.StartsWith("http")) url = $"{rootUrl}/{url}";
        if (deliveries.TryGetValue(url, out var running) && !running.IsOpened) return running;
        return deliveries[url] = new(Task.Run(() => Receive(url)));
    }

    private static async Task<byte[]?> Receive(string url) =>
        await Web.Ask(HttpMethod.Get, url, seconds: timeout) is { IsSuccess: true } answer ? await PictureFile.Fit(answer.Body) : null;

    /// <summary>A picture's file that is on its way or has just come. Once it has been opened, its picture is kept, or it was none.</summary>
    private sealed class Delivery(Task<byte[]?> file)
    {
        public Task<byte[]?> File => file;
        public bool IsOpened { get; set; }
    }

    private sealed class TextureDownloadRequest(RemoteIcon toDownload, ICache<Picture, byte[], RemoteIcon>? textureCache, Func<string, Delivery> fetch)
        : TextureRequest
    {
        private Delivery? delivery;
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
            delivery ??= fetch(toDownload.Url);
            if (!delivery.File.IsCompleted) return true;
            done = delivery.IsOpened = true;
            if (Kept()) return true;
            if (delivery.File.Result is not { } file) return true;
            if (!Kept(file)) texture = Picture.Of(file);
            return true;
        }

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

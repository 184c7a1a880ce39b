/*
 * Fetches the campaign text and makes a Campaign of it, turning to the default JSON when the text
 * cannot be read. GetCampaign answers at once if the getter's request already holds readable text;
 * otherwise it returns a CampaigRequest, which must be advanced until it is done. That one reads
 * the text through ReadOrDefault, which logs a failure and tries Default. If this fails as well,
 * the campaign stays null, and callers have to reckon with that.
 */
using System.Text.Json;
using Quillamar.Crosspromo.Serialization;
using Quillamar.RemoteServicesToolkit;

namespace Quillamar.Crosspromo;

public interface ICampaignRequest : IPollableRequest
{
    /// <summary>Null while it is on its way, and if there is none.</summary>
    Campaign? Campaign { get; }
}

public interface ICrosspromoService
{
    ICampaignRequest GetCampaign();
}

public interface IStringGetter
{
    PollableRequest<string> Get();
}

public sealed class RemoteEndpointToStringGetterAdapter(IRemoteContentEndpoint endpoint) : IStringGetter
{
    /// <summary>
    /// No answer becomes null text, which ReadOrDefault treats like an empty one.
    /// </summary>
    public PollableRequest<string> Get() => endpoint.Get().Select(answer => answer?.Content);
}

/// <summary>Knows which of the studio's other apps are to be shown: those of the server's campaign, or those that the game brought with it.</summary>
public sealed class CrosspromoService : ICrosspromoService
{
    private readonly SerializedCampaign defaultCampaign;
    private readonly ICrosspromoPlatform platform;
    private readonly IStringGetter getter;
    private readonly ILogger logger;

    public CrosspromoService(string defaultJson, ICrosspromoPlatform platform, IStringGetter getter, ILogger logger)
    {
        (this.platform, this.getter, this.logger) = (platform, getter, logger);
        try
        {
            defaultCampaign = RemoteDocument.Read<SerializedCampaign>(defaultJson);
        }
        catch (JsonException)
        {
            // The empty version makes ToCampaign throw, so Default returns null: a default that
            // cannot be read means no campaign, not one without products.
            defaultCampaign = new("", null, null);
        }
        logger.LogInfo($"Initialized with platform {platform}");
    }

    public ICampaignRequest GetCampaign()
    {
        var request = getter.Get();
        // The request may hold text before it is first advanced. If it does not, the waiting is
        // left to the caller.
        if (string.IsNullOrEmpty(request.Current)) return new CampaigRequest(request, this);
        try
        {
            var campaign = Read(request.Current);
            logger.LogInfo($"Campaign deserialized: Id={campaign.Id} Product Count={campaign.Products.Count}");
            return new KnownCampaign(campaign);
        }
        catch (Exception mistake) when (IsMistake(mistake))
        {
            // Early text that cannot be read is not yet the last word. The request can still bring
            // other text when advanced, and ReadOrDefault takes the default if that is no better.
            return new CampaigRequest(request, this);
        }
    }

    /// <summary>
    /// Covers text that is no proper JSON, a version that is no number or not supported, and a
    /// number too large. Other exceptions go on to the caller.
    /// </summary>
    private static bool IsMistake(Exception mishap) => mishap is JsonException or FormatException or OverflowException;

    private Campaign Read(string text) => RemoteDocument.Read<SerializedCampaign>(text).ToCampaign(platform);

    /// <summary>
    /// Does not throw for text that cannot be read. Null comes back only if the default campaign
    /// fails too.
    /// </summary>
    private Campaign? ReadOrDefault(string? text)
    {
        logger.LogInfo("Deserializing campaign: " + text);
        Campaign? campaign;
        try
        {
            campaign = Read(text ?? "");
        }
        catch (Exception mistake) when (IsMistake(mistake))
        {
            logger.LogWarning($"Exception during campaign deserialization, falling back to default campaign: {mistake.Message}");
            campaign = Default();
        }
        if (campaign != null) logger.LogDebug($"Campaign returned: Id={campaign.Id} Products Count={campaign.Products.Count}");
        return campaign;
    }

    private Campaign? Default()
    {
        try
        {
            return defaultCampaign.ToCampaign(platform);
        }
        catch (Exception mistake) when (IsMistake(mistake))
        {
            return null;
        }
    }

    private sealed class KnownCampaign(Campaign campaign) : PollableRequest<Campaign>, ICampaignRequest
    {
        public Campaign Campaign => campaign;
        public override Campaign Current => campaign;
        /// <summary>
        /// The campaign is there from the start, so a routine that waits for this request has
        /// nothing to wait for.
        /// </summary>
        public override bool Advance() => false;
    }

    private sealed class CampaigRequest(PollableRequest<string> text, CrosspromoService service) : PollableRequest<Campaign>, ICampaignRequest
    {
        private Campaign? campaign;
        private bool isDone;

        public Campaign? Campaign => campaign;
        public override Campaign? Current => campaign;

        public override bool Advance()
        {
            // While the text is on its way, isDone is false and this returns true, meaning go on.
            // Once done it returns false without touching the text, so the campaign is read only
            // once per run.
            if (isDone || text.Advance()) return !isDone;
            (campaign, isDone) = (service.ReadOrDefault(text.Current), true);
            return false;
        }

        /// <summary>
        /// The result must go together with the text: with isDone left set, Advance would stop at
        /// once and never read the new text.
        /// </summary>
        public override void Reset()
        {
            text.Reset();
            (campaign, isDone) = (null, false);
        }

        public override void Dispose() => text.Dispose();
    }
}

namespace Mabbo.ShoppingTrip;

/// <summary>Whoever is called to the till does what comes first: unpack, scan or pack.</summary>
public class CheckItOutJobController : Component
{
    public RepositionPropJob unpackingJob, packingBoxJob;
    public CheckItOutScanItemJob scanningJob;
    /// <summary>By priority.</summary>
    public List<IJob> jobs = [];

    /// <summary>Something has been put down that waits to be scanned or packed.</summary>
    public event Action? OnItemWaits;

    protected override void Awake()
    {
        jobs = [unpackingJob, scanningJob, packingBoxJob];
        foreach (var job in new[] { scanningJob, packingBoxJob }) job.firstPointData.AttachPoint.OnItemAttached += (_, _) => OnItemWaits?.Invoke();
        // What is packed is free again, for somebody to throw.
        packingBoxJob.finalPointData.AttachPoint.OnItemAttached += (item, _) => StartRoutine(Utils.DoNextFrame(item.Detach));
    }

    /// <summary>It waits to be scanned or packed.</summary>
    public bool Awaits(IAttachable item) =>
        scanningJob.firstPointData.AttachPoint.IsOccupiedBy(item) || packingBoxJob.firstPointData.AttachPoint.IsOccupiedBy(item);

    /// <summary>Something lies between the trolley and the tower, and waits for somebody.</summary>
    public bool IsHalfDone => scanningJob.IsReady || packingBoxJob.IsReady;
    public bool IsReady => jobs.Exists(job => job.IsReady);

    public bool IsDoneBy(MabboTottle character) => jobs.Exists(job => job.IsDoneBy(character));

    /// <summary>What is half done comes to its end; nothing new is taken out.</summary>
    public void Finish(MabboTottle character) => jobs.Find(job => job != unpackingJob && job.IsReady)?.Work(character);

    public void DoJob(MabboTottle character) => jobs.Find(job => job.IsReady)?.Work(character);
}

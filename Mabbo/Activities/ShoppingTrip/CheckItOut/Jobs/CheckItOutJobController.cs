namespace Mabbo.ShoppingTrip;

/// <summary>Whoever is called to the till does what comes first: unpack, scan or pack.</summary>
public class CheckItOutJobController : Component
{
    public RepositionPropJob unpackingJob, packingBoxJob;
    public CheckItOutScanItemJob scanningJob;
    /// <summary>By priority.</summary>
    public List<IJob> jobs = [];

    protected override void Awake() => jobs = [unpackingJob, scanningJob, packingBoxJob];

    public void DoJob(MabboTottle character) => jobs.Find(job => job.IsReady)?.Work(character);
}

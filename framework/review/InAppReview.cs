namespace Quillamar.InAppReview;

/// <summary>Shows the store's own question for a rating.</summary>
public interface IInAppReview
{
    void ShowInAppReview();
}

public interface IInAppReviewConfiguration
{
    string AppStoreId { get; set; }
}

public sealed class InAppReviewConfiguration : IInAppReviewConfiguration
{
    public string AppStoreId { get; set; } = "";
}

/// <summary>The part of a store that asks for ratings. Both calls end with the name of an error, or null.</summary>
public interface IReviewManager
{
    Task<string?> RequestReviewFlow();
    Task<string?> LaunchReviewFlow();
}

public static class InAppReviewFactory
{
    public static IInAppReview? Create(IInAppReviewConfiguration configuration) => InAppReviewStoreController.Instance<InAppReviewStoreController>();
}

/// <summary>Asks the store once in a run of the app, and is gone after that.</summary>
public class InAppReviewStoreController : Component, IInAppReview
{
    private static readonly Lock initLock = new();
    private static InAppReviewStoreController? instance;
    private static Type? instanceType;
    private static bool quit;

    private IReviewManager? reviewManager;

    /// <summary>How to reach the store that the app came from; null where there is none, and then nobody is asked.</summary>
    public static Func<IReviewManager>? Store { get; set; }

    public static T? Instance<T>() where T : InAppReviewStoreController, new()
    {
        if (quit) return null;
        if (instance != null) return (T)instance;
        lock (initLock)
        {
            if (instance != null && instanceType != typeof(T))
                throw new InvalidOperationException("FATAL: An internal error occurred",
                    new InvalidOperationException($"Only one instance of one subtype of {nameof(InAppReviewStoreController)} can exist"));
            if (instance != null) return (T)instance;
            instanceType = typeof(T);
            Game.OnClosing += Forget;
            instance = Scene.Permanent.Create<T>($"{typeof(T).FullName}_Singleton");
            return (T)instance;
        }
    }

    public virtual void ShowInAppReview() => StartRoutine(Ask());

    protected override void OnDestroy() => quit = true;

    private IEnumerator Ask()
    {
        reviewManager = Store?.Invoke();
        if (reviewManager != null)
        {
            var request = reviewManager.RequestReviewFlow();
            yield return Wait.Until(() => request.IsCompleted);
            string? problem = request.Result;
            if (problem == null)
            {
                var launch = reviewManager.LaunchReviewFlow();
                yield return Wait.Until(() => launch.IsCompleted);
                problem = launch.Result;
            }
            if (problem != null) Log.Error($"InAppReview: {problem}");
            else Log.Info("InAppReview: flow completed");
        }
        quit = true;
        Transform.Destroy();
    }

    private static void Forget()
    {
        instance = null;
        instanceType = null;
        quit = false;
        Store = null;
    }
}

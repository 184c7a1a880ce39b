namespace Quillamar.PermissionManager;

/// <summary>For whatever a telephone allows only after asking its owner. A desktop asks for nothing: here nobody calls back.</summary>
public static class AndroidPermissionManager
{
    // Waits for its first user.
    /// <summary>One question; the system reads it and answers from a thread of its own.</summary>
    public sealed class PermissionRequest(string permissionID, int requestID, Action? onGrantedCallback, Action? onDeniedCallback)
    {
        private const string rationale = "temp";

        public string getPermissionID() => permissionID;
        public int getRequestID() => requestID;
        public string getRationale() => rationale;

        public void onGranted() => MainThreadQueue.Instance.Enqueue(OnGrantedAction());
        public void onDenied() => MainThreadQueue.Instance.Enqueue(OnDeniedAction());

        public IEnumerator OnGrantedAction() => Call(onGrantedCallback);
        public IEnumerator OnDeniedAction() => Call(onDeniedCallback);

        private static IEnumerator Call(Action? callback)
        {
            callback?.Invoke();
            yield return Wait.NextStep;
        }
    }
}

/// <summary>Brings the answers to the game's own thread. Ask for it there before the first request.</summary>
public sealed class MainThreadQueue : MainThreadWork<MainThreadQueue>;

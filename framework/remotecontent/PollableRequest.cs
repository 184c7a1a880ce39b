namespace Quillamar.RemoteServicesToolkit;

/// <summary>Something is on its way. Whoever wants it moves it on, once a step; a routine that waits for it does so by itself.</summary>
public interface IPollableRequest : IEnumerable, IDisposable
{
    /// <summary>True while it is on its way.</summary>
    bool Advance();
    void Reset();
}

public abstract class PollableRequest<T> : IPollableRequest where T : class
{
    /// <summary>Null while it is on its way, and if nothing came.</summary>
    public abstract T? Current { get; }

    public abstract bool Advance();

    public virtual void Reset() { }
    public virtual void Dispose() => GC.SuppressFinalize(this);

    // Several may wait for one answer: whoever gives up waiting takes it from nobody.
    IEnumerator IEnumerable.GetEnumerator()
    {
        while (Advance()) yield return Wait.Tick;
    }
}

/// <summary>Known from the start.</summary>
public sealed class CachedValueEnumerator<T>(T? value) : PollableRequest<T> where T : class
{
    public override T? Current => value;
    public override bool Advance() => false;
}

/// <summary>What one answer leads to is asked next.</summary>
public sealed class IEnumeratorContiuatonDecorator<T1, T2> : PollableRequest<T2> where T1 : class where T2 : class
{
    private readonly PollableRequest<T1> firtEnumerator;
    private readonly Func<T1?, PollableRequest<T2>> continuation;
    private PollableRequest<T2>? continuationEnumerator;

    public IEnumeratorContiuatonDecorator(PollableRequest<T1> first, Func<T1?, PollableRequest<T2>> continuation)
    {
        (firtEnumerator, this.continuation) = (first, continuation);
        if (first.Current is { } known) continuationEnumerator = continuation(known);
    }

    public override T2? Current => continuationEnumerator?.Current;

    public override bool Advance()
    {
        if (continuationEnumerator == null)
        {
            if (firtEnumerator.Advance()) return true;
            continuationEnumerator = continuation(firtEnumerator.Current);
        }
        return continuationEnumerator.Advance();
    }

    public override void Reset()
    {
        firtEnumerator.Reset();
        continuationEnumerator?.Reset();
    }

    public override void Dispose()
    {
        firtEnumerator.Dispose();
        continuationEnumerator?.Dispose();
    }
}

public static class IEnumeratorContiuatonDecoratorExtensions
{
    /// <summary>The continuation also hears when nothing came.</summary>
    public static PollableRequest<T2> ContinueWith<T1, T2>(this PollableRequest<T1> request, Func<T1?, PollableRequest<T2>> continuation) where T1 : class
        where T2 : class =>
        new IEnumeratorContiuatonDecorator<T1, T2>(request, continuation);

    public static PollableRequest<T2> Select<T1, T2>(this PollableRequest<T1> request, Func<T1?, T2?> selector) where T1 : class where T2 : class =>
        request.ContinueWith(answer => new CachedValueEnumerator<T2>(selector(answer)));
}

namespace Mabbo;

/// <summary>Takes what it works with from its owner, who hands it over before play begins.</summary>
public interface IDataSetter<in T>
{
    void SetData(T data);
}

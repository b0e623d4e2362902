namespace Wrenfold.Core;

/// <summary>For records that bring themselves into the form that is saved, and back.</summary>
public interface ISerializationCallbacks
{
    void BeforeSerialize();
    void AfterDeserialize();
}

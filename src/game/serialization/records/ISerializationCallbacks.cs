namespace Wrenfold.Core;

/// <summary>For records that bring themselves into the form that is saved, and back.</summary>
public interface ISerializationCallbacks
{
    void BeforeSerialize();
    void AfterDeserialize();

    /// <summary>One that fails costs nothing but itself: all around it has been read.</summary>
    internal static void TellRead(ISerializationCallbacks read)
    {
        try
        {
            read.AfterDeserialize();
        }
        catch (Exception error)
        {
            Log.Exception(error, read);
        }
    }
}

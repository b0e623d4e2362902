namespace Wrenfold.Core;

/// <summary>An asset that is known by a lasting name of its own, in every run and in every app of the family.</summary>
public abstract class AssetWithID : DataAsset
{
    const int GuidLength = 32;

    [Stored] internal string _GUID = "";

    public virtual string GUID => _GUID;

    public bool ValidGuid => _GUID is { Length: GuidLength };
}

namespace Wrenfold.Core;

/// <summary>Names an identity by its number.</summary>
[Record]
public class WFIdentifierHolder
{
    [ThingIdentity] public int ObjectID;

    public virtual int ID => ObjectID;

    public override string ToString() => ObjectID.ToString();
}

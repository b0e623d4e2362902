/*
 * Checks that a class is found by the number made of its assembly and full name, under its present
 * name as well as under former ones. RenamedLamp declares its former name with an attribute, and
 * names that belong to no class must lead to nothing.
 */
namespace Wrenfold.Tests;

[FormerName("Wrenfold.Tests.OldLamp")]
public sealed class RenamedLamp : WFBehaviour;

/// <summary>Saves know classes by numbers made of their names.</summary>
public sealed class FormerNameTests
{
    [Theory]
    [InlineData("Wrenfold", "Wrenfold.Core.WFRoom", typeof(WFRoom))]
    [InlineData("Wrenfold", "Wrenfold.WFRoom", typeof(WFRoom))]
    [InlineData("Wrenfold", "Wrenfold.WFEClothItem", typeof(WFEClothItem))]
    [InlineData("Wrenfold.Tests", "Wrenfold.Tests.RenamedLamp", typeof(RenamedLamp))]
    [InlineData("Wrenfold.Tests", "Wrenfold.Tests.OldLamp", typeof(RenamedLamp))]
    [InlineData("Wrenfold", "Wrenfold.Core.WFNobody", null)]
    [InlineData("Wrenfold", "Wrenfold.Extensions.Creature", null)]
    public void ARenamedClassIsFoundInOldWorlds(string assembly, string savedAs, Type? expected)
    {
        var references = new ObjectRefProvider();
        var datas = new SerializationDatas(new(references), references);
        // An unknown number gives null instead of an error, which the null cases expect.
        Assert.Equal(expected, datas.TryGetDeserializeData(SerializationDatas.HashType(assembly, savedAs))?.Info.Type);
    }
}

/*
 * Checks how a locale code becomes a language: region and encoding don't matter, except that TW or
 * a script tells the kinds of Chinese apart. Plain "zh" stays Chinese, and "C" is unknown.
 */
namespace Wrenfold.Engine.Tests;

public class LanguagesTests
{
    [Theory]
    [InlineData("cs_CZ.UTF-8", Language.Czech)]
    [InlineData("vi", Language.Vietnamese)]
    [InlineData("nb-NO", Language.Norwegian)]
    [InlineData("zh_TW.UTF-8", Language.ChineseTraditional)]
    [InlineData("zh-Hant-TW", Language.ChineseTraditional)]
    [InlineData("zh-Hans", Language.ChineseSimplified)]
    [InlineData("zh", Language.Chinese)]
    [InlineData("C.UTF-8", Language.Unknown)]
    public void ACodeNamesALanguage(string code, Language expected) => Assert.Equal(expected, Languages.FromCode(code));
}

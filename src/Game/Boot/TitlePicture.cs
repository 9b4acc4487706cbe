using Engine;

namespace Game;

/// <summary>One of the party's pictures, another one each time, with the game's name over it.</summary>
public sealed class TitlePicture : Node
{
    readonly Sprite sprTitleImg = new() { Width = World.Height, Height = World.Height };
    readonly Weather air = new();
    readonly Sprite sprTitleLogo = new() { Top = 42 };

    public TitlePicture()
    {
        Left = Right = Top = Bottom = 0;
        Add(sprTitleImg);
        Add(air);
        Add(sprTitleLogo);
        Add(new Label { Top = 312, Height = 36, Style = TextStyle.Hud, Key = "title_sub" });
        (sprTitleLogo.Atlas, sprTitleLogo.Picture) = (Attach(new SceneArt("logo")).Atlas, "img_logo");
        RandomTitleImage();
    }

    /// <summary>Each picture has an atlas of its own, so that only one is read.</summary>
    void RandomTitleImage()
    {
        var count = 0;
        while (SceneArt.Has($"title{count}"))
            count++;
        var number = Chance.Range(0, count);
        (sprTitleImg.Atlas, sprTitleImg.Picture) = (Attach(new SceneArt($"title{number}")).Atlas, $"{number}");
        air.Picture = sprTitleImg.Atlas?.Images.FirstOrDefault(static image => image.Name.StartsWith(Weather.Prefix, StringComparison.Ordinal));
    }
}

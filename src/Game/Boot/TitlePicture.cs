/*
 * Builds the title screen once, in its constructor: a MainTitleMgr, the logo sprite and a text
 * label become children of a node with all four edges at 0.
 */
using Engine;

namespace Game;

/// <summary>The title's picture with the game's logo.</summary>
public sealed class TitlePicture : Node
{
    readonly Sprite sprTitleLogo = new() { Top = 0 };

    public TitlePicture()
    {
        Left = Right = Top = Bottom = 0;
        Add(new MainTitleMgr()).TitleSpriteSetting();
        Add(sprTitleLogo);
        Add(new Label { Top = 312, Height = 36, Style = TextStyle.Hud, Key = "title_sub" });
        sprTitleLogo.Atlas = Attach(new SceneArt("logo")).Atlas;
        sprTitleLogo.Picture = "img_logo";
    }
}

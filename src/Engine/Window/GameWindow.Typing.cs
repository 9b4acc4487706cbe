using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Passes on what the player types, also what an input method is still composing: in Korean that is always the last syllable.</summary>
public sealed unsafe partial class GameWindow
{
    bool isTyping;

    /// <summary>The text that an input method is composing, and hasn't entered yet.</summary>
    string composed = "";

    /// <summary>The text that <see cref="EnterComposed"/> has entered in place of the input method. IBus may enter it once more, which is ignored.</summary>
    string enteredBefore = "";

    /// <summary>
    /// Tells whether text fields can show what an input method composes. X11 reads that by the C library's locale, which .NET leaves unset. Without UTF-8 there,
    /// X11 would hang at "Tiế" and crash at "가".
    /// </summary>
    static bool CanCompose()
    {
        const int characters = 0; // LC_CTYPE
        return !OperatingSystem.IsLinux() || Marshal.PtrToStringUTF8(SetLocale(characters, ""))?.Contains("UTF", StringComparison.OrdinalIgnoreCase) == true;
    }

    [LibraryImport("libc", EntryPoint = "setlocale", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint SetLocale(int category, string locale);

    void EnterText(string text)
    {
        var isRepeated = text == enteredBefore;
        if (!isRepeated)
            Input.Type(text);
        composed = "";
        enteredBefore = "";
    }

    void Compose(SDL_TextEditingEvent e)
    {
        var text = e.GetText() ?? "";
        if (text != "")
            enteredBefore = "";
        else if (IsTextDropped)
            EnterComposed();
        composed = text;
        // The caret stands behind the syllable or word that the input method marks. Some only tell 0 or -1.
        var caret = e.start + Math.Max(0, e.length);
        Input.Compose(text, caret > 0 ? caret : text.Length);
    }

    /// <summary>
    /// Whether SDL drops what an input method enters, as it does under X11 while Alt or Ctrl is held. In Korean these keys end a syllable, for example for Alt+Tab.
    /// </summary>
    static bool IsTextDropped => OperatingSystem.IsLinux() && (SDL_GetModState() & (SDL_Keymod.SDL_KMOD_ALT | SDL_Keymod.SDL_KMOD_CTRL)) != 0;

    /// <summary>Enters what is being composed, as most input methods forget it when the player changes to another window.</summary>
    void EnterComposed()
    {
        Input.Type(composed);
        enteredBefore = composed;
        composed = "";
    }

    /// <summary>Enters what is being composed before the player presses something. Otherwise the input method would go on with it at the new place.</summary>
    void EndComposing()
    {
        if (composed == "")
            return;
        EnterComposed();
        // Makes the input method begin anew. It has to be on until the next frame, or IBus wouldn't compose the player's next letter under X11.
        SDL_StopTextInput(window);
        SDL_StartTextInput(window);
    }

    /// <summary>Switches input methods on only while a text field is edited, and places them beside it.</summary>
    void UpdateTextInput()
    {
        var typingArea = Input.TypingArea;
        if (typingArea is { } field)
        {
            var (width, height, scale) = GetSizeAndScale();
            SDL_Rect area = new()
            {
                x = (int)(field.Left * scale + (width - World.Width * scale) / 2),
                y = (int)(field.Top * scale + (height - World.Height * scale) / 2),
                w = (int)(field.Width * scale),
                h = (int)(field.Height * scale),
            };
            // X11 opens the list of words at this cursor, and at the bottom of the screen also over the field. At the field's right end, the list hides no text.
            // The cursor doesn't follow the caret: X11 would mix up the letters that are typed while it moves.
            SDL_SetTextInputArea(window, &area, cursor: area.w);
        }
        if (isTyping == typingArea.HasValue)
            return;
        // The release of the key that has closed the field, for example Enter, also passes through the input method. If that were off by then, X11 would lead the
        // next letter past it, and a Korean word would begin in Latin. Under Wayland it wouldn't, but there the method reports a held key as pressed again and
        // again, and Escape would close one window after the other.
        if (isTyping && Input.IsAnyDown && SDL_GetCurrentVideoDriver() != "wayland")
            return;
        isTyping = typingArea.HasValue;
        composed = ""; // still set if the field has disappeared
        if (isTyping)
            SDL_StartTextInput(window);
        else
            SDL_StopTextInput(window);
    }
}

-- What the screens with lists share.

-- Adds the entries of one of the client's lists to the table "into", or to a new one, and returns it. Some of those
-- lists have At(i) instead of [i].
function Collect(list, into)
  into = into or {}
  local hasAt = list.At ~= nil
  for i = 0, list.Count - 1 do into[#into + 1] = hasAt and list:At(i) or list[i] end
  return into
end

-- Makes a row of a UIList for each entry of a table, and calls "show" with both.
function FillFrom(list, entries, show)
  list:Duplicate(#entries)
  for i, entry in ipairs(entries) do show(list:At(i - 1).Node, entry) end
end

-- Makes the chosen row of a list look like an open tab, and any other row like a button.
function MarkChosen(row, isChosen)
  UIUtils.SetAtlasAndSprite(row:Get(Image), isChosen and "Theme/tab_on" or "Theme/button")
end

-- Scrolls a ScrollView to its top, even if its contents have only just changed.
function ScrollToTop(view)
  view:Rebuild()
  view.Place = {x = 0, y = 1}
end
